import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '校園相冊', cn: '校园相册', english: 'Albums' },
  noRecord: { zh: '沒有記錄', cn: '没有记录', english: 'No Record' },
  all: { zh: '所有類別', cn: '所有类别', english: 'All Categories' },
  allMonth: { zh: '所有月份', cn: '所有月份', english: 'All Months' },
  albumTypeNames: {
    school: { zh: '學校相冊', cn: '学校相册', english: 'School Album' },
    grade: { zh: '級別相冊', cn: '级别相册', english: 'Grade Album' },
    class: { zh: '班別相冊', cn: '班别相册', english: 'Class Album' },
    student: { zh: '學生相冊', cn: '学生相册', english: 'Student Album' },
  },
  string: {
    quantity: { zh: '相片數量:', cn: '相片数量:', english: 'Photos:' },
    canDownload: { zh: '允許下載', cn: '允许下载', english: 'Downloadable' },
    cannotDownload: { zh: '只供閱覽', cn: '只供阅览', english: 'Read-Only' },
    before: { zh: '之前', cn: '之前', english: 'Before' },
  },
  confirm: { zh: '完成', cn: '完成', english: 'Done' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  edit: { zh: '編輯', cn: '编辑', english: 'Edit' },
});

export const langPackExt = languagePack({
  string: {
    keyword: { zh: '關鍵字', cn: '关键字', english: 'Keyword' },
  },
  alertTitle: {
    message: { zh: '提示', cn: '提示', english: 'Message' },
    addAlbum: { zh: '新增相冊', cn: '新增相册', english: 'Add Album' },
    editAlbum: { zh: '編輯相冊', cn: '编辑相册', english: 'Edit Album' },
  },
  alertMessage: {
    albumName: { zh: '請輸入相冊名稱', cn: '请输入相册名称', english: 'Please enter album name' },
    canDownload: { zh: '允許下載', cn: '允许下载', english: 'Download' },
    canPublish: { zh: '發佈相冊', cn: '发佈相册', english: 'Publish' },
    removeAlbumMsg: {
      zh: '是否刪除所選的相冊？',
      cn: '是否删除所选的相册？',
      english: 'Confirm to remove selected album ?',
    },
    addSuccessMsg: { zh: '新增成功', cn: '新增成功', english: 'Add Successful' },
    editSuccessMsg: { zh: '編輯成功', cn: '编辑成功', english: 'Edit Successful' },
    failed: {
      zh: '未能儲存更改，請稍後再試。',
      cn: '未能保存更改，请稍后再试。',
      english: 'The change could not be saved. Please try again later.',
    },
    removeSuccessMsg: { zh: '刪除成功', cn: '删除成功', english: 'Remove Successful' },
  },
  alertButton: {
    confirm: { zh: '確定', cn: '确定', english: 'Confirm' },
    cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  },
});

/** What the buttons without a text say to screen readers. */
export const buttonTexts = languagePack({
  removeMode: { zh: '刪除相冊', cn: '删除相册', english: 'Remove Albums' },
  removeChosen: { zh: '刪除所選的相冊', cn: '删除所选的相册', english: 'Remove Selected Albums' },
  busy: { zh: '請稍候', cn: '请稍候', english: 'Please wait' },
});
