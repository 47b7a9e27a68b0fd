import { languagePack } from '../../lib/languages';

/** The notice page's texts. */
export const langPack = languagePack({
  title: { zh: '通告內容', cn: '通告内容', english: 'Notice Content' },
  noticePreview: { zh: '通告預覽', cn: '通告预览', english: 'Notice Preview' },
  bookmark: { zh: '書籤', cn: '书签', english: 'Bookmark' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
  pleaseSign: { zh: '請簽署通告。', cn: '请签署通告。', english: 'Please sign the notice.' },
  later: { zh: '稍後', cn: '稍后', english: 'Later' },
  errorText: { zh: '未能打開內容', cn: '未能打开内容', english: 'Failed to open the content' },
  errorCode: { zh: '錯誤碼：', cn: '错误码：', english: 'Error Code:' },
  toTop: { zh: '到頁首', cn: '到页首', english: 'To the top' },
  toEnd: { zh: '到頁尾', cn: '到页尾', english: 'To the end' },

  // The notice itself
  contentSection: { zh: '內容', cn: '内容', english: 'Content' },
  adjustFontSize: { zh: '字體大小', cn: '字体大小', english: 'Font Size' },
  htmlCode: { zh: '原始碼', cn: '源代码', english: 'Code' },
  fullscreen: { zh: '全屏', cn: '全屏', english: 'Fullscreen' },
  attachmentSection: { zh: '附件', cn: '附件', english: 'Attachment' },

  // Its questions
  voteSection: { zh: '回覆', cn: '回复', english: 'Questionnaire' },
  modifyVote: { zh: '修改回覆', cn: '修改回复', english: 'Edit Reply' },
  skipQuestion: { zh: '略過此問題', cn: '略过此问题', english: 'Skip this question' },
  jumpTo: { zh: '(前往第%num%題)', cn: '(前往第%num%题)', english: '(Go to Question %num%)' },
  voteEnd: { zh: '(問卷完)', cn: '(问卷完)', english: '(Questionnaire finished)' },
  fileRemind: {
    zh: '(在「修改」模式下更改檔案，例如新增或刪除檔案，會即時生效，即使沒有按「完成」。)',
    cn: '(在「修改」模式下更改档案，例如新增或删除档案，会即时生效，即使没有按「完成」。)',
    english:
      '(File changes made in "Edit" mode, such as adding or deleting files, will take effect immediately, even if "Done" is not clicked.)',
  },
  qaHolder: { zh: '請輸入文字', cn: '请输入文字', english: 'Please enter the text' },
  emptyText: {
    zh: '文字不能留空，程式將取消選擇此項目。',
    cn: '文字不能留空，程式将取消选择此项目。',
    english: 'The text cannot be empty, the program will cancel the item selection.',
  },
  byte: { zh: '位元組', cn: '字节', english: ' bytes' },
  letter: { zh: '個字元', cn: '个字符', english: ' letters/characters' },
  byteExceeded: {
    zh: '文字長度超出560位元組的上限。',
    cn: '文字长度超出560字节的上限。',
    english: 'The text length exceeds the 560 bytes upper limit.',
  },
  quantity: { zh: '數量', cn: '数量', english: 'Quantity' },
  subtotal: { zh: '小計：', cn: '小计：', english: 'Sub-total:' },
  total: { zh: '總計：', cn: '总计：', english: 'Total:' },

  // Files under an answer
  chooseFile: { zh: '拍照或選擇相片', cn: '拍照或选择相片', english: 'Take/Choose Photo' },
  pleaseSelect: { zh: '請選擇', cn: '请选择', english: 'Please Select' },
  photoCamera: { zh: '1.拍照', cn: '1.拍照', english: '1.Take Photo' },
  photoLibrary: { zh: '2.相片庫', cn: '2.相片库', english: '2.Photo Library' },
  noPermission: {
    zh: '程式沒有所需權限，請到裝置的設定中開啟。',
    cn: '程式没有所需权限，请到装置的设置中开启。',
    english: 'The app has not obtained the corresponding system permissions.',
  },
  uploadOversized: {
    zh: '每個上載檔案的大小不能超過5MB。',
    cn: '每个上传档案的大小不能超过5MB。',
    english: 'The size of each uploaded file cannot exceed 5MB.',
  },
  uploadFail: {
    zh: '上載失敗，請重新上載。',
    cn: '上传失败，请重新上传。',
    english: 'Upload failed, please re-upload.',
  },
  remove: { zh: '刪除', cn: '删除', english: 'Delete' },
  deleteFile: {
    zh: '檔案將會永久刪除，確定要刪除嗎？',
    cn: '档案将会永久删除，确定要删除吗？',
    english: 'The file will be permanently deleted, do you confirm to delete it?',
  },
  deleteFail: {
    zh: '未能刪除檔案，請再試一次。',
    cn: '未能删除档案，请再试一次。',
    english: 'The file could not be deleted. Please try again.',
  },

  // The button under the notice
  signButton: {
    signNow: { zh: '簽署', cn: '签署', english: 'Sign' },
    done: { zh: '完成', cn: '完成', english: 'Done' },
    payNow: { zh: '前往付款', cn: '前往付款', english: 'Proceed to Payment' },
    cannotPay: { zh: '付款期限已過', cn: '付款期限已过', english: 'Payment Term Expired' },
    paid: { zh: '已簽署及完成付款', cn: '已签署及完成付款', english: 'Payment Completed' },
    signed: { zh: '已簽署', cn: '已签署', english: 'Signed' },
    expired: { zh: '已過期', cn: '已过期', english: 'Expired' },
  },
  previewOnly: {
    zh: '這按鈕只作模擬，不會正式簽署通告。',
    cn: '这按钮只作模拟，不会正式签署通告。',
    english: 'This button is for preview only and will not officially sign the notice.',
  },

  // What the FPS payment app answers
  paymentResult: {
    RESULT_OK: { zh: '交易已完成。', cn: '交易已完成。', english: 'The transaction is completed.' },
    RESULT_CANCELED: { zh: '交易已取消。', cn: '交易已取消。', english: 'The transaction is canceled.' },
    ERROR_PAYMENT_APP: { zh: '找不到轉數快應用程式。', cn: '找不到转数快应用程式。', english: 'No FPS App is found.' },
    ERROR_INTENT_INIT: {
      zh: '未能啟動轉數快應用程式的選單。',
      cn: '未能启动转数快应用程式的菜单。',
      english: 'Fail to startup the FPS Apps picker widget.',
    },
  },
});

/** What the banner says of a notice. */
export const bannerPack = languagePack({
  noticeTitle: { zh: '通告標題', cn: '通告标题', english: 'Notice Title' },
  staffNoReply: {
    zh: '教職員毋須回覆問卷',
    cn: '教职员无须回复问卷',
    english: "Staff isn't required to complete the Questionnaire",
  },
  until: { zh: '期限：', cn: '期限：', english: 'Deadline:' },
  lastDay: { zh: '(最後今天)', cn: '(最後今天)', english: '(Last Day)' },
  left: { zh: '(尚餘%count%天)', cn: '(尚馀%count%天)', english: '(%count% Days Left)' },
  overOne: { zh: '(已過期%count%天)', cn: '(已过期%count%天)', english: '(Expired for %count% Day)' },
  over: { zh: '(已過期%count%天)', cn: '(已过期%count%天)', english: '(Expired for %count% Days)' },
  status: {
    unread: { zh: '未閱', cn: '未阅', english: 'Unread' },
    unsign: { zh: '未簽', cn: '未签', english: 'Unsigned' },
    signed: { zh: '已簽', cn: '已签', english: 'Signed' },
    expiry: { zh: '過期', cn: '过期', english: 'Expired' },
    open: { zh: '未付款', cn: '未付款', english: 'Unpaid' },
    paid: { zh: '已付款', cn: '已付款', english: 'Paid' },
  },
});
