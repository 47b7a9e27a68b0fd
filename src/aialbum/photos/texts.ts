import { languagePack } from '../../lib/languages';

export const savingTexts = languagePack({
  downloadDone: {
    zh: '下載完成：已儲存${photoLength}張相片，可在裝置的相片庫查看。',
    cn: '下载完成：已保存${photoLength}张照片，可在设备的相册中查看。',
    english: "Download complete: ${photoLength} photo(s) saved. View them in your device's Photo Library.",
  },
  downloadError: {
    zh: '下載第[${count}]張相片時發生錯誤。',
    cn: '下载第[${count}]张照片时发生错误。',
    english: 'Error in downloading photo [${count}].',
  },
});

export const gridTexts = languagePack({
  title: { zh: '相片列表', cn: '照片列表', english: 'Photo List' },
  noData: { zh: '沒有資料', cn: '没有数据', english: 'No Data' },
  selectAll: { zh: '全選', cn: '全选', english: 'Select All' },
  deSelectAll: { zh: '取消全選', cn: '取消全选', english: 'Deselect All' },
  photoBlock: {
    zh: '這張相片所屬的相簿已設定為不允許下載。',
    cn: '这张照片所属的相册已设置为不允许下载。',
    english: 'The album for this photo has been set to not allow downloads.',
  },
  albumBlock: {
    zh: '這個相簿已設定為不允許下載。',
    cn: '这个相册已设置为不允许下载。',
    english: 'This album has been set to not allow downloads.',
  },
  longPressFirst: {
    zh: '請先長按其中一張相片進入「選取模式」，再選擇相片。',
    cn: '请先长按其中一张照片进入“选择模式”，再选择照片。',
    english: "Please long-press one of the photos to enter 'Selection Mode' and then choose photos.",
  },
  downloadProgress: {
    zh: '下載進度（${downloadCount}）',
    cn: '下载进度（${downloadCount}）',
    english: 'Download progress (${downloadCount})',
  },
  spotlight: {
    zh: '按此圖示啟動Tamsa AI人臉識別系統。系統會把您提供的參考相片與相簿中的相片比對，分成有您子女及沒有您子女兩類。',
    cn: '点击此图标启动Tamsa AI人脸识别系统。系统会把您提供的参考照片与相册中的照片比对，分成有您孩子和没有您孩子两类。',
    english:
      'Tap this icon to activate the Tamsa AI facial recognition system. It will compare the reference photo you provided with images in your album, sorting them into those that include your child and those that do not.',
  },
  setupFirst: {
    zh: '開始AI人臉分析前，請先完成「系統參考相片」的設定。',
    cn: '开始AI人脸分析前，请先完成“系统参考照片”的设置。',
    english: 'Before starting AI facial analysis, please complete the setup for the "system reference photo."',
  },
  knowMore: { zh: '了解更多', cn: '了解更多', english: 'Know More' },
  initFaceProcess: {
    zh: '雲端系統仍在處理您上載的參考頭像。',
    cn: '云端系统仍在处理您上传的参考头像。',
    english: 'The cloud system is still processing the reference avatar you uploaded.',
  },
});

export const resultTexts = languagePack({
  title: { zh: '分析結果', cn: '分析结果', english: 'Analysis Results' },
  childPhoto: { zh: '子女相片', cn: '孩子照片', english: 'Child Photos' },
  otherPhoto: { zh: '其他相片', cn: '其他照片', english: 'Other Photos' },
  bookmark: { zh: '全部加入最愛', cn: '全部收藏', english: 'Bookmark All' },
  bookmarked: {
    zh: '相片已加入「我的最愛」。',
    cn: '照片已加入“我的收藏”。',
    english: "The photos have been added to 'My Favorites.'",
  },
});

export const carouselTexts = languagePack({
  title: { zh: '相片瀏覽', cn: '照片浏览', english: 'Photo Navigator' },
  confirm: { zh: '確定', cn: '确定', english: 'Confirm' },
  bookmarkAddError: { zh: '未能加入我的最愛。', cn: '未能加入收藏。', english: 'Failed to add to bookmarks.' },
  bookmarkRemoveError: {
    zh: '未能從我的最愛移除。',
    cn: '未能取消收藏。',
    english: 'Failed to remove from bookmarks.',
  },
  tagAddError: { zh: '未能加入標籤。', cn: '未能添加标签。', english: 'Failed to add tag.' },
  tagRemoveError: { zh: '未能移除標籤。', cn: '未能移除标签。', english: 'Failed to remove tag.' },
  downloadProgress: { zh: '下載進度', cn: '下载进度', english: 'Download progress' },
  modifyTagAsk1: {
    zh: '就相片（${photoIndex}）提出修正',
    cn: '对照片（${photoIndex}）提出修正',
    english: 'Suggest a modification for photo (${photoIndex})',
  },
  modifyTagAsk2: {
    zh: '您早前確認子女在相片（${photoIndex}）中。',
    cn: '您之前确认孩子在照片（${photoIndex}）中。',
    english: 'For photo (${photoIndex}), you previously confirmed your child is in it.',
  },
  modifyTagAsk3: {
    zh: '您早前確認子女不在相片（${photoIndex}）中。',
    cn: '您之前确认孩子不在照片（${photoIndex}）中。',
    english: 'For photo (${photoIndex}), you previously confirmed your child is not in it.',
  },
  yourKidInside1: {
    zh: '您的子女在這張相片中嗎？',
    cn: '您的孩子在这张照片中吗？',
    english: 'Is your child in this photo?',
  },
  yourKidInside2: {
    zh: '您可以再次確認子女是否在這張相片中。',
    cn: '您可以再次确认孩子是否在这张照片中。',
    english: 'You may re-confirm whether your child is in this photo.',
  },
  tagRemoveAsk: {
    zh: '確定要移除這張相片嗎？',
    cn: '确定要移除这张照片吗？',
    english: 'Are you sure you want to remove this photo?',
  },
  tagRemoveWarn: {
    zh: '這張相片會從您的個人相簿中移除。',
    cn: '这张照片会从您的个人相册中移除。',
    english: 'This will remove the photo from your personal album.',
  },
  displayQuality: { zh: '畫質', cn: '画质', english: 'Quality' },
  highQuality: { zh: '高', cn: '高', english: 'High' },
  mediumQuality: { zh: '中', cn: '中', english: 'Medium' },
  lowQuality: { zh: '低', cn: '低', english: 'Low' },
  isLastPhoto: { zh: '這是最後一張相片。', cn: '这是最后一张照片。', english: 'This is the last photo.' },

  // For screen readers
  bookmark: { zh: '加入最愛', cn: '收藏', english: 'Bookmark' },
  remove: { zh: '移除', cn: '移除', english: 'Remove' },
});
