import { languagePack } from '../../lib/languages';

/** What grid and carousel both say. */
export const photoTexts = languagePack({
  photosSelected: { zh: '已選', cn: '已选', english: ' Selected' },
  piece: { zh: '張', cn: '张', english: 'Piece' },
  pieces: { zh: '張', cn: '张', english: 'Pieces' },
  deselectAll: { zh: '取消選取', cn: '取消选取', english: 'Deselect All' },
  messageTitle: { zh: '下載結果', cn: '下载结果', english: 'Result' },
  downloadCompleted: {
    zh: '已成功下載所有選取相片。',
    cn: '已成功下载所有选取相片。',
    english: 'All selected photos are downloaded.',
  },
  downloadIncompleted: {
    zh: '只成功下載部份選取相片。',
    cn: '只成功下载部份选取相片。',
    english: 'Only part of the selected photos are downloaded.',
  },
  cannotSavePhoto: {
    zh: '應用程式未能儲存第${count}幅相片。',
    cn: '应用程式未能储存第${count}幅相片。',
    english: 'The app could not save photo number ${count}.',
  },
  cannotSaveLastPhoto: {
    zh: '應用程式未能儲存最後一幅相片。',
    cn: '应用程式未能储存最后一幅相片。',
    english: 'The app could not save the last photo.',
  },
  proceedToNext: { zh: '繼續下載其他', cn: '继续下载其他', english: 'Continue downloading more' },
  cancelRemain: { zh: '取消餘下下載', cn: '取消余下下载', english: 'Cancel remaining downloads' },
  iGotIt: { zh: '我明白了', cn: '我明白了', english: 'I Got It' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
});

export const gridTexts = languagePack({
  title: { zh: '相片庫', cn: '相片库', english: 'Photo Library' },
  selectAll: { zh: '全選', cn: '全选', english: 'Select All' },
  downloadProgress: { zh: '進度:', cn: '进度:', english: 'PROGRESS:' },
  hints: { zh: '提示', cn: '提示', english: 'Hints' },
  uploadSccuess: { zh: '上傳成功', cn: '上传成功', english: 'Upload Successful' },
  noMediaPermission: {
    zh: '請檢查你是否已經允許應用程序對相機及相片庫/儲存空間的使用權限。',
    cn: '请检查你是否已经允许应用程序对相机及相片库/储存空间的使用权限。',
    english: 'Please check whether application is allowed to use the Camera and the Photos Library/Storage.',
  },
  uploadMethod: { zh: '請選擇上傳方法', cn: '请选择上传方法', english: 'Please choose Upload Method' },
  photoCamera: { zh: '影相機', cn: '影相机', english: 'Photo Camera' },
  photoLibrary: { zh: '圖片庫', cn: '图片库', english: 'Photo Library' },
  deleteIncomplete: {
    zh: '有相片未能刪除，請再試一次。',
    cn: '有相片未能删除，请再试一次。',
    english: 'Not all photos could be deleted. Please try again.',
  },
  uploadIncomplete: {
    zh: '有相片未能上傳，請再試一次。',
    cn: '有相片未能上传，请再试一次。',
    english: 'Not all photos could be uploaded. Please try again.',
  },
  leaveWaiting: {
    zh: '相片尚未上傳，確定要離開嗎？',
    cn: '相片尚未上传，确定要离开吗？',
    english: 'Your photos have not been uploaded. Leave without them?',
  },
  leaveUnsure: {
    zh: '部分相片可能尚未上傳，確定要離開嗎？',
    cn: '部分相片可能尚未上传，确定要离开吗？',
    english: 'Some photos may not have been uploaded yet. Leave without them?',
  },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
});

export const carouselTexts = languagePack({
  title: { zh: '相片導覽', cn: '相片导览', english: 'Photo Carousel' },
  downloadProgress: { zh: '下載進度:', cn: '下载进度:', english: 'DOWNLOAD PROGRESS:' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  setCover_success: { zh: '成功設置相簿封面', cn: '成功设置相簿封面', english: 'Set Cover Successful !' },
  setCover_failed: { zh: '設置相簿封面不成功 !', cn: '设置相簿封面不成功 !', english: 'Set Cover Failed !' },
  displayQuality: { zh: '畫質', cn: '画质', english: 'Quality' },
  highQuality: { zh: '高', cn: '高', english: 'High' },
  mediumQuality: { zh: '中', cn: '中', english: 'Medium' },
  lowQuality: { zh: '低', cn: '低', english: 'Low' },
});

/** What the controls without a text say to screen readers. */
export const buttonTexts = languagePack({
  upload: { zh: '上傳', cn: '上传', english: 'Upload' },
  delete: { zh: '刪除', cn: '删除', english: 'Delete' },
  download: { zh: '下載', cn: '下载', english: 'Download' },
  select: { zh: '選取', cn: '选取', english: 'Select' },
  share: { zh: '分享', cn: '分享', english: 'Share' },
  remove: { zh: '移除', cn: '移除', english: 'Remove' },
  photo: { zh: '相片', cn: '相片', english: 'Photo' },
});
