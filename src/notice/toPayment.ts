import type { Id } from '../api';
import type { LanguageCode } from '../lib/languages';
import { callPaymentApp } from '../platform/paymentApp';
import type { ScreenNavigation } from '../shell';
import { langPack as paymentTexts } from './payment/texts';
import { tell } from './prompts';
import type { NoticeDetail } from './records';
import { langPack } from './texts';

/** The notice and the member for whom the payment app was opened last. */
let paying = '';
const keyOf = (noticeId: Id, memberId: Id): string => `${noticeId} ${memberId}`;

export const isPaying = (noticeId: Id, memberId: Id): boolean => paying === keyOf(noticeId, memberId);

/** Opens the payment of a fee: the FPS payment app, or the payment page, which replaces the notice page. */
export function toPayment(notice: NoticeDetail, navigation: ScreenNavigation<'NewNoticeContent'>, memberId: Id): void {
  if (!navigation.isOpen) return;
  const { fpsUrl, paymentUrl } = notice.transaction;
  if (fpsUrl) {
    paying = keyOf(navigation.params.noticeId, memberId);
    return void callPaymentApp(fpsUrl);
  }
  const { params } = navigation;
  // `replace` acts on the top screen, and a viewer may have opened while the signature was on its way.
  navigation.navigate('NewNoticeContent', params);
  navigation.replace('NewNoticePaymentWebView', {
    ...params,
    paymentUrl,
    leftButton: 'cancel',
    isSelectPayment: notice.is_select_payment,
  });
}

/** Shows the payment app's result; a finished payment closes the notice. */
export function tellPaymentResult(language: LanguageCode, code: string, exit?: () => void): void {
  const text = (langPack[language].paymentResult as Partial<Record<string, string>>)[code] ?? '';
  const isPaid = code === 'RESULT_OK';
  // The list says "unpaid" for some minutes more.
  const more = isPaid ? `\n\n${paymentTexts[language].paymentSuccess}` : '';
  tell(language, `${text}\n${code}${more}`, isPaid ? exit : undefined);
}
