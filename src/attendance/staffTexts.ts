import { languagePack } from '../lib/languages';

/** What the overview and the pupil list both say. */
export const staffTable = {
  pleaseSelect: { zh: '請選擇', cn: '请选择', english: 'Please Select' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  className: { zh: '班別', cn: '班别', english: 'Class Name' },
  ontime2: { zh: '準時', cn: '准时', english: 'On Time' },
  late2: { zh: '遲到', cn: '迟到', english: 'Late' },
  earlyLeave2: { zh: '早退', cn: '早退', english: 'Early Leave' },
  lateEarlyLeave2: { zh: '遲到早退', cn: '迟到早退', english: 'Late & Early Leave' },
  sickLeave2: { zh: '病假', cn: '病假', english: 'Sick Leave' },
  personalLeave2: { zh: '事假', cn: '事假', english: 'Personal Leave' },
  absence2: { zh: '無故缺席', cn: '无故缺席', english: 'Absence' },
  noRollCall2: { zh: '未設狀態', cn: '未设状态', english: 'No Status' },
  total: { zh: '總計：', cn: '总计：', english: 'Total:' },
  iconRemark: { zh: '符號註解', cn: '符号注解', english: 'Symbol Annotation' },
  noRecord: { zh: '沒有記錄', cn: '没有记录', english: 'No Matched Record' },
  pullToRefresh: { zh: '下拉刷新資料', cn: '下拉刷新资料', english: 'Pull-To-Refresh' },
  alertTitle: { zh: '詢問', cn: '询问', english: 'Confirmation' },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
  orderByDefault: { zh: '依據預設作排序', cn: '依据预设作排序', english: 'Order By Default' },

  // For screen readers
  close: { zh: '關閉', cn: '关闭', english: 'Close' },
};

export const staffTexts = languagePack(staffTable);
