export { NewNoticeContent } from './NewNoticeContent';
export { NewNoticeCodeView } from './NewNoticeCodeView';
export { NewNoticePaymentWebView } from './payment/NewNoticePaymentWebView';
export { NewNoticeWebView } from './NewNoticeWebView';
