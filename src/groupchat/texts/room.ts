import { languagePack, type LanguageCode } from '../../lib/languages';

/** Ends every media message, in all languages alike, for versions of the app that show no media. Readers cut it off. */
export const updateRemind =
  '(假如您的APP版本未能支援媒體訊息，請更新最新版本。)\n(If Your app version does not support media messages, please update the latest version.)';

const chineseWeekdays = ['(星期日)', '(星期一)', '(星期二)', '(星期三)', '(星期四)', '(星期五)', '(星期六)'];

/** Sunday first. */
export const weekdays: Record<LanguageCode, string[]> = {
  zh: chineseWeekdays,
  cn: chineseWeekdays,
  english: ['(SUN)', '(MON)', '(TUE)', '(WED)', '(THU)', '(FRI)', '(SAT)'],
};

export const roomTexts = languagePack({
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  pleaseSelect: { zh: '請選擇', cn: '请选择', english: 'Please Select' },
  userTitle1: { zh: '選擇發送對象', cn: '选择发送对象', english: 'Recipients Selection' },
  emptyText: { zh: '沒有訊息', cn: '没有讯息', english: 'No Message' },
  msgKeyword: { zh: '訊息關鍵字', cn: '讯息关键字', english: 'Message Keyword' },
  content: { zh: '訊息', cn: '讯息', english: 'Message' },
  send: { zh: '發送', cn: '发送', english: 'Send' },
  confirm: { zh: '確定', cn: '确定', english: 'Confirm' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  replyMessage: { zh: '回覆', cn: '回复', english: 'Reply' },
  copyMessage: { zh: '複製', cn: '复制', english: 'Copy' },
  editMessage: { zh: '修改', cn: '修改', english: 'Edit' },
  deleteMessage: { zh: '刪除', cn: '删除', english: 'Delete' },
  readlog: { zh: '閱讀狀態', cn: '阅读状态', english: 'Reading Status' },
  bookmark: { zh: '加入書籤', cn: '加入书签', english: 'Bookmark' },
  cancelBookmark: { zh: '移除書籤', cn: '移除书签', english: 'Remove Bookmark' },
  cannotEdit: { zh: '媒體訊息不能修改。', cn: '媒体讯息不能修改。', english: 'Media is not allowed to edit.' },
  deleteAsk: {
    zh: '是否確定刪除此訊息？',
    cn: '是否确定删除此讯息？',
    english: 'Do you confirm to remove this message?',
  },
  sendAsk: {
    zh: '是否確定把此訊息發送給{$number}位用戶？',
    cn: '是否确定把此讯息发送给{$number}位用户？',
    english: 'Do you confirm to send this message to {$number} user(s)?',
  },
  exportMessage: {
    zh: '是否把此群組的文字訊息匯出為Excel檔案？',
    cn: '是否把此群组的文字讯息汇出为Excel档案？',
    english: 'Do you want to export the text messages of this group to an Excel file?',
  },
  noBookmark: {
    zh: '沒有已加入書籤的訊息。',
    cn: '没有已加入书签的讯息。',
    english: 'There is no bookmarked message.',
  },
  noMoreBookmark: {
    zh: '此群組再沒有已加入書籤的訊息。',
    cn: '此群组再没有已加入书签的讯息。',
    english: 'There is no more bookmarked message for this group.',
  },
  sentSuccess: { zh: '訊息已發送。', cn: '讯息已发送。', english: 'Message is sent.' },
  sentFailure: { zh: '發送失敗', cn: '发送失败', english: 'Fail to send' },
  deleteSuccess: { zh: '訊息已刪除', cn: '讯息已删除', english: 'Message Removed' },
  editSuccess: { zh: '訊息已修改', cn: '讯息已修改', english: 'Message Modified' },
  isCompressing: {
    zh: '請等待影片壓縮完成',
    cn: '请等待影片压缩完成',
    english: 'Please wait for the video compression to finish',
  },
  isUploading: {
    zh: '請等待媒體上載完成',
    cn: '请等待媒体上载完成',
    english: 'Please wait for the media uploading to finish',
  },
  downloadProgress: { zh: '下載進度', cn: '下载进度', english: 'Download Progress' },
  deleteString: { zh: '訊息被刪除', cn: '讯息被删除', english: 'Message Deleted' },
  photoMessage: { zh: '照片訊息', cn: '照片讯息', english: 'Photo Message' },
  videoMessage: { zh: '影片訊息', cn: '影片讯息', english: 'Video Message' },
  audioMessage: { zh: '語音訊息', cn: '语音讯息', english: 'Voice Message' },
  documentMessage: { zh: '文件訊息', cn: '文件讯息', english: 'Document Message' },
  resendReminder: {
    zh: '您好，請關注這訊息。\nHello, kindly give your attention to this message.',
    cn: '您好，请关注这讯息。\nHello, kindly give your attention to this message.',
    english: '您好，請關注這訊息。\nHello, kindly give your attention to this message.',
  },
  today: { zh: '今天', cn: '今天', english: 'Today' },
  yesterday: { zh: '昨天', cn: '昨天', english: 'Yesterday' },
  replied: { zh: '(已回覆)', cn: '(已回复)', english: '(Replied)' },
  edited: { zh: '已修改', cn: '已修改', english: 'Modified' },
  deletedMsg: { zh: '此訊息已被刪除', cn: '此讯息已被删除', english: 'This message has been deleted' },
  isSelf: { zh: '(自己)', cn: '(自己)', english: '(Self)' },
  isParent: { zh: '(家長)', cn: '(家长)', english: '(Parent)' },
  isStaff: { zh: '(教職員)', cn: '(教职员)', english: '(Staff)' },
  isStudent: { zh: '(學生)', cn: '(学生)', english: '(Student)' },
  loadPage: { zh: '載入較早的訊息', cn: '载入较早的讯息', english: 'Load Previous Messages' },
  loadAll: { zh: '已載入所有訊息', cn: '已载入所有讯息', english: 'All Messages Are Loaded' },
  loading: { zh: '正在載入訊息', cn: '正在载入讯息', english: 'Loading Messages' },
  allParents: { zh: '所有家長模式', cn: '所有家长模式', english: 'All Parents Mode' },
  selectAll: { zh: '全選', cn: '全选', english: 'Select All' },
  deselectAll: { zh: '取消全選', cn: '取消全选', english: 'Deselect All' },
  isSingleMode: {
    zh: '您已切換至單人模式。',
    cn: '您已切换至单人模式。',
    english: 'You have switched to Single Mode.',
  },
  mustSelectStaff: {
    zh: '為確保群組內所有教職員知悉全部通訊，教職員不會被取消選擇。',
    cn: '为确保群组内所有教职员知悉全部通讯，教职员不会被取消选择。',
    english: 'To ensure all staff in the group are aware of all communications, staff members would not be unselected.',
  },
  photoCamera: { zh: '1.拍攝照片', cn: '1.拍摄照片', english: '1.Take Photo' },
  photoLibrary: { zh: '2.照片圖庫', cn: '2.照片图库', english: '2.Photo Library' },
  videoCamera: { zh: '3.拍攝影片', cn: '3.拍摄影片', english: '3.Take Video' },
  videoLibrary: { zh: '4.影片庫', cn: '4.影片库', english: '4.Video Library' },
  read: { zh: '已閱', cn: '已阅', english: 'Uead' },
  unread: { zh: '未閱', cn: '未阅', english: 'unread' },
  readlogRemind: {
    zh: '已更新至5.7.03或更新版本的用戶，Tamsa雲端系統才會記錄其閱讀時間。因此當老師們發現舊訊息的閱讀狀態大多標示為「未閱」時，這並不代表對方未閱該訊息。',
    cn: '已更新至5.7.03或更新版本的用户，Tamsa云端系统才会记录其阅读时间。因此当老师们发现旧讯息的阅读状态大多标示为「未阅」时，这并不代表对方未阅该讯息。',
    english:
      'Users who have updated to version 5.7.03 or newer will have their reading logs recorded by the Tamsa cloud system. Therefore, when teachers find that the read status of old messages is mostly marked as "unread", it does not mean that the recipient has not read the message.',
  },
  batchRemind: { zh: '向未閱用戶發送提醒', cn: '向未阅用户发送提醒', english: 'Send Reminder for Unread Users' },
  nonOfficeHourMsg: {
    zh: '老師將於辦公時間內作回覆。',
    cn: '老师将於办公时间内作回覆。',
    english: 'The teacher will respond during office hours.',
  },
  noPermission: { zh: '沒有權限', cn: '没有权限', english: 'No Permission' },
});

export type RoomTexts = (typeof roomTexts)[LanguageCode];
