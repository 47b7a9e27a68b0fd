export { NewNoticeCodeView } from './NewNoticeCodeView';
export { NewNoticeWebView } from './NewNoticeWebView';
