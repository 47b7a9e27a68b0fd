import { languagePack } from '../../lib/languages';

export const listTexts = languagePack({
  title: { zh: '群組通訊', cn: '群组通讯', english: 'Group Messaging' },
  teacher: { zh: '班老師', cn: '班老师', english: ' Class Teachers' },
  parent: { zh: '班學生家長', cn: '班学生家长', english: ' Class Parents' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  turnOnAPN: {
    zh: '您的裝置尚未開啟「應用程式通知」，進入群組對話頁面前，必須先啟動此設置項。',
    cn: '您的装置尚未开启「应用程式通知」，进入群组对话页面前，必须先启动此设置项。',
    english:
      'Your device does not have "Application Notification" turned on for Tamsa Family App, you must enable this setting before entering the Group Messaging Page.',
  },
  goTurnOn: { zh: '前往開啟', cn: '前往开启', english: 'Go Turning On' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  emptyText: { zh: '沒有所屬班別', cn: '没有所属班别', english: 'No Class Assigned' },
  today: { zh: '今', cn: '今', english: 'Today' },
  yesterday: { zh: '昨', cn: '昨', english: 'Yesterday' },
  morning: { zh: '早', cn: '早', english: '' },
  noon: { zh: '午', cn: '午', english: '' },
  night: { zh: '晚', cn: '晚', english: '' },
  lastMsg: { zh: '最後信息', cn: '最后信息', english: 'Last Msg' },
  lastRead: { zh: '最後訪問', cn: '最后访问', english: 'Last Read' },
  otherGrade: { zh: '其他級別', cn: '其他级别', english: 'Other Grade' },
});
