import type { NoticeContent } from './html/noticeDocument';
import type { NewNoticeContent } from './NewNoticeContent';
import type { NewNoticePaymentWebView } from './payment/NewNoticePaymentWebView';
import type { PaymentPageParams } from './payment/params';
import type { NoticeOpenParams } from './records';

declare module '../shell/routes/types' {
  interface Routes {
    NewNoticeContent: NoticeOpenParams;
    NewNoticeWebView: NoticeContent;
    NewNoticeCodeView: NoticeContent;
    NewNoticePaymentWebView: PaymentPageParams;
    NewNoticeReceipt: NoParams;
  }

  interface LiveScreens {
    NewNoticeContent: Pick<NewNoticeContent, '_goBack'>;
    NewNoticePaymentWebView: Pick<NewNoticePaymentWebView, '_refreshWebView' | '_handleBackPress'>;
  }
}
