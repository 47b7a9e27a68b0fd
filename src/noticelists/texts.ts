import { languagePack } from '../lib/languages';

/** The notice list's texts. */
export const langPack = languagePack({
  title: { zh: '通告列表', cn: '通告列表', english: 'Notice List' },
  noRecord: { zh: '沒有記錄', cn: '没有记录', english: 'No Record' },
  paid: { zh: '已付款', cn: '已付款', english: 'Paid' },
  unpaid: { zh: '未付款', cn: '未付款', english: 'Unpaid' },
});

/** The filters above the notice list and the inbox. */
export const filterTexts = languagePack({
  confirm: { zh: '完成', cn: '完成', english: 'Done' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  all: { zh: '所有類別', cn: '所有类别', english: 'All Categories' },
  allMonth: { zh: '所有月份', cn: '所有月份', english: 'All Months' },
  previousYear: { zh: '上學年', cn: '上学年', english: 'Previous School Year' },
});

export const langPackExt = languagePack({
  alertTitle: {
    readingStatus: { zh: '閱讀狀態', cn: '阅读状态', english: 'Reading Status' },
    noticeContent: { zh: '通告內容', cn: '通告内容', english: 'Notice Content' },
    signProtection: { zh: '簽署保護', cn: '签署保护', english: 'Sign-Safeguard' },
  },
  alertMessage: {
    haveNotRead: { zh: '你尚未閱讀此通告', cn: '你尚未阅读此通告', english: 'You have not read this notice' },
    haveRead: { zh: '你已閱讀此通告', cn: '你已阅读此通告', english: 'You have read this notice' },
    noticeInclude: { zh: '此通告包含', cn: '此通告包含', english: 'This notice includes ' },
    noticeIncludeNone: {
      zh: '此通告只有文字內容，沒有附件、問題或文字回覆。',
      cn: '此通告只有文字内容，没有附件、问题或文字回复。',
      english: 'It is a text-only notice.',
    },
    signProtection1: {
      zh: '為免小朋友使用程式時誤按簽署按鈕，現可啟用',
      cn: '为免小朋友使用程式时误按签署按钮，现可启用',
      english: 'You may now enable the ',
    },
    signProtection2: {
      zh: '。啟用後，只有家長才能在此裝置上簽署學校通告。',
      cn: '。启用后，只有家长才能在此装置上签署学校通告。',
      english: ' to prevent the kids from mis-tapping the Sign Button.',
    },
  },
  alertButton: {
    iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
    activateNow: { zh: '立即啟用', cn: '立即启用', english: 'Activate Now' },
    notNow: { zh: '稍後', cn: '稍后', english: 'Later' },
  },
  noticeSection: {
    attach: { zh: '附件', cn: '附件', english: 'Attachment' },
    vote: { zh: '問卷', cn: '问卷', english: 'Questionnaire' },
    reply: { zh: '問答', cn: '问答', english: 'Question & Answer' },
    isSelectPayment: { zh: '付款', cn: '付款', english: 'Payment' },
  },
});

/** The tabs above the list, in their order. */
export const signResult = languagePack({
  all: { zh: '全部', cn: '全部', english: 'All' },
  unsign: { zh: '未簽署', cn: '未签署', english: 'Unsigned' },
  signed: { zh: '已簽署', cn: '已签署', english: 'Signed' },
  expired: { zh: '已過期', cn: '已过期', english: 'Expired' },
  bookmark: { zh: '書籤', cn: '书签', english: 'Bookmark' },
});

/** How a notice stands, on its row. */
export const signResultRevamp = languagePack({
  unread: { zh: '請簽名', cn: '请签名', english: 'Unread' },
  unsign: { zh: '請簽名', cn: '请签名', english: 'Pls Sign' },
  signed: { zh: '已簽署', cn: '已签署', english: 'Signed' },
  expired: { zh: '已過期', cn: '已过期', english: 'Expired' },
});

/** The signature safeguard's switch. What it is guarded by stands right before these words. */
export const safeguardTexts = languagePack({
  on: { zh: '簽署保護已啟動', cn: '签署保护已启动', english: ' Sign-Safeguard Enabled' },
  off: { zh: '簽署保護已關閉', cn: '签署保护已关闭', english: ' Sign-Safeguard Disabled' },
});

/** What screen readers say of a row's buttons. */
export const buttonNames = languagePack({
  bookmark: { zh: '書籤', cn: '书签', english: 'Bookmark' },
  pin: { zh: '置頂', cn: '置顶', english: 'Pin to the top' },
});
