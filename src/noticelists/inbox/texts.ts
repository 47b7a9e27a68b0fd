import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '訊息列表', cn: '讯息列表', english: 'Message List' },
  noRecord: { zh: '沒有記錄', cn: '没有记录', english: 'No Record' },
  instantMessage: { zh: '即時訊息', cn: '即时讯息', english: 'Instant Message' },
  noticeMessage: { zh: '通告訊息', cn: '通告讯息', english: 'Notice Message' },
  leaveRequestMessage: { zh: '告假訊息', cn: '告假讯息', english: 'Leave Application Message' },
  attendanceMessage: { zh: '出席訊息', cn: '出席讯息', english: 'Attendance Message' },
  goLeaveApplication: { zh: '開啟告假申請', cn: '开启告假申请', english: 'Open Leave Application' },
  goAttendance: { zh: '開啟出席記錄', cn: '开启出席记录', english: 'Open Attendance Record' },
});

/** How a message's notice stands. */
export const signResultRevamp = languagePack({
  unread: { zh: '此通告尚未閱讀', cn: '此通告尚未阅读', english: 'This notice is unread' },
  unsign: { zh: '此通告尚未簽署', cn: '此通告尚未签署', english: 'This notice is unsigned' },
  signed: { zh: '此通告已簽署', cn: '此通告已签署', english: 'This notice is signed' },
  expired: { zh: '此通告已過期', cn: '此通告已过期', english: 'This notice is expired' },
  expiry: { zh: '此通告已過期', cn: '此通告已过期', english: 'This notice is expired' },
  cancel: { zh: '此通告已取消', cn: '此通告已取消', english: 'This notice is cancelled' },
});

/** What screen readers say in the place of a colour or a glyph. */
export const spokenTexts = languagePack({
  unread: { zh: '未讀', cn: '未读', english: 'Unread' },
  close: { zh: '關閉', cn: '关闭', english: 'Close' },
});
