export { NewNoticeContent } from './NewNoticeContent';
export { NewNoticeCodeView } from './NewNoticeCodeView';
export { NewNoticePaymentWebView } from './payment/NewNoticePaymentWebView';
export { NewNoticeReceipt } from './receipts/NewNoticeReceipt';
export { NewNoticeWebView } from './NewNoticeWebView';

// For other screens that show a notice with a reply.
export { QuestionCard } from './components/QuestionCard';
export { ReplyForm } from './components/ReplyForm';
export type { ReplyLook, ReplyPage } from './components/replyPage';
export { noticeAnswer, sentNotice, sentQuestion } from './records';
export type { NoticeAnswer, NoticeAttachment, NoticeDetail, NoticeQuestion, SentNotice, SentQuestion } from './records';
export { normalise } from './reply/normalise';
