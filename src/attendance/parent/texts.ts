import { type LanguageCode, languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '出席記錄', cn: '出席记录', english: 'Attendance Record' },
  noRecord: { zh: '沒有記錄', cn: '没有记录', english: 'No Matched Record' },
  pleaseSelect: { zh: '請選擇', cn: '请选择', english: 'Please Select' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  allStatuses: { zh: '所有狀態', cn: '所有状态', english: 'All Statuses' },
  ontime2: { zh: '準時', cn: '准时', english: 'On Time' },
  late2: { zh: '遲到', cn: '迟到', english: 'Late' },
  earlyLeave2: { zh: '早退', cn: '早退', english: 'Early Leave' },
  lateEarlyLeave2: { zh: '遲到及早退', cn: '迟到及早退', english: 'Late & Early Leave' },
  sickLeave2: { zh: '病假', cn: '病假', english: 'Sick Leave' },
  personalLeave2: { zh: '事假', cn: '事假', english: 'Personal Leave' },
  absence2: { zh: '無故缺席', cn: '无故缺席', english: 'Absence' },
  total: { zh: '總上課天：', cn: '总上课天：', english: 'Total Days:' },
  presence: { zh: '出席：', cn: '出席：', english: 'Presence: ' },
  absence: { zh: '缺席：', cn: '缺席：', english: 'Absence: ' },
  pullToRefresh: { zh: '下拉刷新資料', cn: '下拉刷新资料', english: 'Pull-To-Refresh' },
  attendanceStatus: { zh: '出席狀態', cn: '出席状态', english: 'Attendance Status' },
  in: { zh: '到校:', cn: '到校:', english: 'In:' },
  out: { zh: '離校:', cn: '离校:', english: 'Out:' },
  status01: { zh: '準時', cn: '准时', english: 'On Time' },
  status02: { zh: '遲到', cn: '迟到', english: 'Late' },
  status03: { zh: '早退', cn: '早退', english: 'Early Leave' },
  status04: { zh: '遲到早退', cn: '迟到早退', english: 'Late & Early Leave' },
  status05: { zh: '病假', cn: '病假', english: 'Sick Leave' },
  status06: { zh: '事假', cn: '事假', english: 'Personal Leave' },
  status07: { zh: '無故缺席', cn: '无故缺席', english: 'Absence' },
  showCalendar: { zh: '打開月曆', cn: '打开月历', english: 'Open Calendar' },
  hideCalendar: { zh: '關閉月曆', cn: '关闭月历', english: 'Close Calendar' },

  // For screen readers
  filter: { zh: '篩選', cn: '筛选', english: 'Filter' },
});

const chineseWeekdays = ['星期日', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六'];

/** Sunday first. */
export const weekdayNames: Record<LanguageCode, readonly string[]> = {
  zh: chineseWeekdays,
  cn: chineseWeekdays,
  english: ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'],
};
