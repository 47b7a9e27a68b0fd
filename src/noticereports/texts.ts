import { languagePack } from '../lib/languages';

/** The notices of a month. */
export const listTexts = languagePack({
  title: { zh: '全校通告列表', cn: '全校通告列表', english: 'School Notice List' },
  deadLine: { zh: '期限：', cn: '期限：', english: 'Deadline：' },
  allCategories: { zh: '所有類別', cn: '所有类别', english: 'All Categories' },
  confirm: { zh: '確定', cn: '确定', english: 'Confirm' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  noRecord: { zh: '沒有記錄', cn: '没有记录', english: 'No Record' },
  signStatus: { zh: '簽署及\n閱讀狀況', cn: '签署及\n阅读状况', english: 'Sign\nStatus' },
  voteStatus: { zh: '投票及\n回覆狀況', cn: '投票及\n回覆状况', english: 'Vote\nStatus' },
});

/** Who has read and signed: the summary, and one class. */
export const readLogTexts = languagePack({
  summaryTitle: { zh: '閱讀及簽署狀況總表', cn: '阅读及签署状况总表', english: 'Sign & Read Status Overview' },
  classTitle: { zh: '閱讀及簽署狀況班別明細表', cn: '阅读及签署状况班别明细表', english: 'Sign & Read Status Details' },
  personTitle: { zh: '姓名', cn: '姓名', english: 'Name' },
  noticeTitle: { zh: '通告標題：', cn: '通告标题：', english: 'Notice Title:' },
  groupTitle: { zh: '教職員/班別', cn: '教职员/班别', english: 'Staff/Class' },
  percentage: { zh: '百分比', cn: '百分比', english: 'Percentage' },
  signRate: { zh: '簽署率', cn: '签署率', english: 'Signed' },
  readRate: { zh: '閱看率', cn: '阅看率', english: 'Read' },
  noOfPersons: { zh: '人數', cn: '人数', english: 'No. of Persons' },
  signed: { zh: '已簽', cn: '已签', english: 'Signed' },
  read: { zh: '已閱', cn: '已阅', english: 'Read' },
  unread: { zh: '未閱', cn: '未阅', english: 'Unread' },
  totalPersons: { zh: '總人數', cn: '总人数', english: 'Total' },
  summary: { zh: '總計', cn: '总计', english: 'Summary' },
  allStatus: { zh: '全部', cn: '全部', english: 'All' },
  className: { zh: '班別名稱：', cn: '班别名称：', english: 'Class Name:' },
  status: { zh: '狀況', cn: '状况', english: 'Status' },
  confirm: { zh: '確定', cn: '确定', english: 'Confirm' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
});

/** One family's reply; its cards have the notice page's texts. */
export const replyTexts = languagePack({
  skipQuestion: { zh: '略過此問題', cn: '略过此问题', english: 'Skip this question' },
});

/** How often each answer was chosen. */
export const countTexts = languagePack({
  title: { zh: '回覆內容總表', cn: '回覆内容总表', english: 'Reply Content Summary' },
  noticeTitle: { zh: '通告標題：', cn: '通告标题：', english: 'Notice Title:' },
  count: { zh: '人數', cn: '人数', english: 'Count' },
  userInputText: { zh: '家長自行輸入文字', cn: '家长自行输入文字', english: 'Text inputted by the parents' },
  contentFail: {
    zh: '內容加載失敗\n\n按此再嘗試加載',
    cn: '内容加载失败\n\n按此再尝试加载',
    english: 'Fail to load content.\nTap to retry',
  },
  toTop: { zh: '到頁首', cn: '到页首', english: 'To the top' },
});

/** Who chose one answer. */
export const chooserTexts = languagePack({
  title: { zh: '回覆名單', cn: '回覆名单', english: 'Name List' },
  noticeTitle: { zh: '通告標題：', cn: '通告标题：', english: 'Notice Title:' },
  questionTitle: { zh: '問題：', cn: '问题：', english: 'Question:' },
  answerTitle: { zh: '選項：', cn: '选项：', english: 'Answer:' },
  noRecord: { zh: '沒有記錄', cn: '没有记录', english: 'No Record' },
  staff: { zh: '教職員', cn: '教职员', english: 'Staffs' },
  all: { zh: '全部', cn: '全部', english: 'All' },
  confirm: { zh: '完成', cn: '完成', english: 'Done' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  price: { zh: '價錢', cn: '价钱', english: 'Price' },
  quantity: { zh: '數量', cn: '数量', english: 'Quantity' },
  subTotal: { zh: '小計', cn: '小计', english: 'Total' },
  summary: { zh: '總計', cn: '总计', english: 'Summary' },
  chooseGroup: { zh: '選擇班別', cn: '选择班别', english: 'Choose a class' },
});

/** The school's web report. */
export const webReportTexts = languagePack({
  title: { zh: '新通告報告', cn: '新通告报告', english: 'New Notice Report' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  alert: { zh: '開啟報告不成功。', cn: '开启报告不成功。', english: 'Fail to open the report.' },
  retry: { zh: '再嘗試', cn: '再尝试', english: 'Retry' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  close: { zh: '關閉', cn: '关闭', english: 'Close' },
});
