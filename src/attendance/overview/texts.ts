import { languagePack } from '../../lib/languages';
import { staffTable } from '../staffTexts';

export const langPack = languagePack({
  ...staffTable,
  title: { zh: '出席概覽', cn: '出席概览', english: 'Overview' },
  allClassTypes: { zh: '所有班類', cn: '所有班类', english: 'All Class Types' },
  allGrades: { zh: '所有級別', cn: '所有级别', english: 'All Grades' },
  arrivalAndLeave: {
    zh: '顯示「到校」及「離校」狀況',
    cn: '显示「到校」及「离校」状况',
    english: 'Display "Arrival" & "Leave" Status',
  },
  arrivalOnly: { zh: '只顯示「到校」狀況', cn: '只显示「到校」状况', english: 'Only Display "Arrival" Status' },
  eachStatusNum: { zh: '各狀態下人數', cn: '各状态下人数', english: 'Status Overview' },
  numOfStudent2: { zh: '人數', cn: '人数', english: 'Class\nSize' },
  percentage: { zh: '百分比：', cn: '百分比：', english: 'Percentage:' },
  followUpList: { zh: '待跟進名單', cn: '待跟进名单', english: 'Follow-up List' },
  alertMessage1: { zh: '是否需要開啟「', cn: '是否需要开启「', english: 'Do you want to open the [' },
  alertMessage2: { zh: '」的「', cn: '」的「', english: '] list of [' },
  alertMessage3: { zh: '」明細學生列表？', cn: '」明细学生列表？', english: ']?' },
  and: { zh: '」、「', cn: '」丶「', english: '] and [' },
  allClasses: { zh: '所有班別', cn: '所有班别', english: 'All Classes' },
  allStatuses: { zh: '所有狀態', cn: '所有状态', english: 'All Statuses' },

  // For screen readers
  charts: { zh: '圖表', cn: '图表', english: 'Charts' },
  summary: { zh: '總計圖表', cn: '总计图表', english: 'Summary' },
});
