export { NewNoticeContent } from './NewNoticeContent';
export { NewNoticeCodeView } from './NewNoticeCodeView';
export { NewNoticePaymentWebView } from './payment/NewNoticePaymentWebView';
export { NewNoticeReceipt } from './receipts/NewNoticeReceipt';
export { NewNoticeWebView } from './NewNoticeWebView';

// For other screens that show a notice with a reply.
export { Failure } from './components/Failure';
export { QuestionCard } from './components/QuestionCard';
export { readOnlyPage } from './components/replyPage';
export { Total } from './components/Total';
export { fileNameOf } from './files/localCopy';
export { sentNotice } from './records';
export type { AnswerFile } from './records';
export type { NoticeDetail, NoticeQuestion } from './records';
export { isExempt, normalise } from './reply/normalise';
export { subtotalOf } from './reply/products';
