import type { LanguageCode } from '../lib/languages';
import { callPaymentApp } from '../platform/paymentApp';
import type { ScreenNavigation } from '../shell';
import { showAlert } from '../ui';
import type { PaymentPageParams } from './payment/params';
import type { NoticeDetail } from './records';
import { langPack } from './texts';

/** Leads on to the payment of a fee: in the FPS payment app, or on the payment page, which takes this page's place. */
export function toPayment({ transaction, is_select_payment }: NoticeDetail, navigation: ScreenNavigation): void {
  const { fpsUrl, paymentUrl = '' } = transaction ?? {};
  if (fpsUrl) return void callPaymentApp(fpsUrl);
  const isSelectPayment = is_select_payment === 'Y' || is_select_payment === true ? 'Y' : 'N';
  const payment: PaymentPageParams = { paymentUrl, leftButton: 'cancel', isSelectPayment };
  navigation.replace('NewNoticePaymentWebView', { ...navigation.params, ...payment });
}

/** Tells how the payment app has ended; a finished payment finishes the notice. */
export function tellPaymentResult(language: LanguageCode, code: string, leave: () => void): void {
  const { message, iGotIt, paymentResult } = langPack[language];
  const text = (paymentResult as Partial<Record<string, string>>)[code] ?? '';
  showAlert({
    title: message,
    message: `${text}\n${code}`,
    buttons: [{ text: iGotIt, ...(code === 'RESULT_OK' && { onPress: leave }) }],
  });
}
