import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '付款記錄', cn: '付款记录', english: 'Payment History' },
  allReceipt: { zh: '所有收據', cn: '所有收据', english: 'All Receipts' },
  chooseMonth: { zh: '請選擇月份', cn: '请选择月份', english: 'Please select month' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  keyword: { zh: '可以半形空鍵分隔項關鍵字', cn: '可以半角空格分隔各关键字', english: 'Separates keywords by space' },
  success: { zh: '付款成功', cn: '付款成功', english: 'SUCCESS' },
  viewDetails: { zh: '查看詳情', cn: '查看详情', english: 'View Details' },
  hideDetails: { zh: '隱藏詳情', cn: '隐藏详情', english: 'Hide Details' },
  receiptPDF: { zh: '收據 PDF', cn: '收据 PDF', english: 'Receipt PDF' },
  paymentDetails: { zh: '付款詳情', cn: '付款详情', english: 'PAYMENT DETAILS' },
  quantity: { zh: '數量', cn: '数量', english: 'Qty' },
  allowance: { zh: '減免', cn: '减免', english: 'Exemption' },
  total: { zh: '收據總額', cn: '收据总额', english: 'Total' },
  downloadProgress: { zh: '下載進度', cn: '下载进度', english: 'Download Progress' },
  noData: { zh: '沒有收據', cn: '没有收据', english: 'No Receipt' },
  gettingData: {
    zh: '正在取得資料，請稍候...',
    cn: '正在获取资料，请稍候...',
    english: 'Getting data, please wait...',
  },
  noFile: {
    zh: '收據 PDF 尚未產生，請稍後再試。',
    cn: '收据 PDF 尚未生成，请稍后再试。',
    english: 'Receipt PDF has not been generated yet, please try again later.',
  },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  clear: { zh: '清除關鍵字', cn: '清除关键字', english: 'Clear the keywords' },
});
