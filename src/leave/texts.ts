import { languagePack } from '../lib/languages';

/** What both leave screens say. */
export const sharedTable = {
  pleaseChoose: { zh: '請選擇', cn: '请选择', english: 'Please select' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  updateSuccess: {
    zh: '資料已成功更新。',
    cn: '资料已成功更新。',
    english: 'The application has been successfully updated.',
  },
  updateFail: { zh: '資料更新不成功。', cn: '资料更新不成功。', english: 'The application update was unsuccessful.' },
  period: { zh: '時期*', cn: '时期*', english: 'Period*' },
  oneDay: { zh: '一天', cn: '一天', english: 'Single Day' },
  fewDays: { zh: '數天', cn: '数天', english: 'Multiple Days' },
  to: { zh: '至', cn: '至', english: 'to' },
  startDate: { zh: '開始日期', cn: '开始日期', english: 'Start Date' },
  endDate: { zh: '結束日期', cn: '结束日期', english: 'End Date' },
  category: { zh: '類別*', cn: '类别*', english: 'Leave Type*' },
  personalLeave: { zh: '事假', cn: '事假', english: 'Personal Leave' },
  location: { zh: '診症地點', cn: '诊症地点', english: 'Consultation Location' },
  symptom1: { zh: '病徵*', cn: '病徵*', english: 'Symptoms*' },
  symptom2: { zh: '病徵', cn: '病徵', english: 'Symptoms' },
  remark1: { zh: '其他備註*', cn: '其他备注*', english: 'Remarks*' },
  remark2: { zh: '其他備註', cn: '其他备注', english: 'Remarks' },
  remark3: { zh: '原因及備註*', cn: '原因及备注*', english: 'Reasons & Remarks*' },
  proof: { zh: '証明文件', cn: '证明文件', english: 'Supporting Document' },
  noDocument: { zh: '沒有文件', cn: '没有文件', english: 'No Document' },
  temperature: { zh: '體溫*', cn: '体温*', english: 'Body Temperature*' },
  all: { zh: '全部', cn: '全部', english: 'All' },
  pending: { zh: '待處理', cn: '待处理', english: 'Pending' },
  reject: { zh: '已被拒', cn: '已被拒', english: 'Rejected' },
  accept: { zh: '已批准', cn: '已批准', english: 'Approved' },
  refresh: { zh: '刷新記錄', cn: '刷新记录', english: 'Refresh Record' },
  emptyText: { zh: '沒有告假記錄', cn: '没有告假记录', english: 'No Leave Application Records' },
  showCalendar: {
    zh: '將會按月份顯示告假申請記錄。',
    cn: '将会按月份显示告假申请记录。',
    english: 'The leave request records will be displayed by month.',
  },
  hideCalendar: {
    zh: '將會顯示所有告假申請記錄。',
    cn: '将会显示所有告假申请记录。',
    english: 'All leave request records will be displayed.',
  },
  close: { zh: '關閉', cn: '关闭', english: 'Close' },
  hasDocument: { zh: '附有証明文件', cn: '附有证明文件', english: 'With a supporting document' },
};

export const sharedTexts = languagePack(sharedTable);
