/*
 * The scanner's words in traditional Chinese, simplified Chinese and English. They serve the
 * header, the messages, the volume cards and the footer, and one of them goes into the exported
 * sheet as a media type.
 */
import { languagePack } from '../../lib/languages';

/**
 * Some keys are more than names: `exportList` returns `listEmptyAlert`, `genFailAlert` and
 * `shareFailAlert` as outcomes, and the screen looks its message up by them, so a key and its
 * outcome have to be renamed together. The card's labels carry their own colon, and in English a
 * space after it, because `VolumeCard` puts the value right behind the label.
 */
export const langPack = languagePack({
  viewTitle: { zh: 'ISBN 掃描器', cn: 'ISBN 扫描器', english: 'ISBN Scanner' },
  isbnResult: { zh: 'ISBN 查詢結果', cn: 'ISBN 查询结果', english: 'ISBN Inquiry Result' },
  exportList: { zh: '匯出清單', cn: '导出清单', english: 'Export List' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  noMatchedRecord: { zh: '找不到相符的記錄。', cn: '找不到相符的记录。', english: 'No matched record found.' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
  isbn: { zh: 'ISBN：', cn: 'ISBN：', english: 'ISBN: ' },
  title: { zh: '書名：', cn: '书名：', english: 'Title: ' },
  author: { zh: '作者：', cn: '作者：', english: 'Author: ' },
  publishDate: { zh: '出版日期：', cn: '出版日期：', english: 'Published Date: ' },
  description: { zh: '簡介：', cn: '简介：', english: 'Description: ' },
  addToList: { zh: '加入匯出清單', cn: '加入导出清单', english: 'Add to Export List' },
  addSuccess: { zh: '已成功加入匯出清單', cn: '已成功加入导出清单', english: 'Added to Export List successfully' },
  book: { zh: '書籍', cn: '书籍', english: '書籍' },
  shareDoneAlert: {
    zh: '分享已完成。要清空匯出清單嗎？',
    cn: '分享已完成。要清空导出清单吗？',
    english: 'Sharing Action is done. Do you want to empty the Export List?',
  },
  shareFailAlert: {
    zh: '未能分享 Excel 檔案。',
    cn: '未能分享 Excel 档案。',
    english: 'Fail to share the Excel file.',
  },
  genFailAlert: {
    zh: '未能產生 Excel 檔案。',
    cn: '未能生成 Excel 档案。',
    english: 'Fail to generate the Excel file.',
  },
  listEmptyAlert: { zh: '清單是空的。', cn: '清单是空的。', english: 'The list is empty.' },
  emptyListAlert: {
    zh: '確定要清空匯出清單嗎？',
    cn: '确定要清空导出清单吗？',
    english: 'Do you confirm to empty the Export List?',
  },
  emptyText: { zh: '匯出清單內沒有記錄', cn: '导出清单内没有记录', english: 'No record in Export List' },
  footerText: {
    zh: '此功能由 Google Books APIs 提供支援。',
    cn: '此功能由 Google Books APIs 提供支持。',
    english: 'This feature is supported by Google Books APIs.',
  },
  // For screen readers.
  close: { zh: '關閉', cn: '关闭', english: 'Close' },
  emptyList: { zh: '清空清單', cn: '清空清单', english: 'Empty the list' },
  share: { zh: '分享', cn: '分享', english: 'Share' },
});
