import type { LanguageCode } from '../lib/languages';
import type { NoticeSummary } from '../shell';
import { isPaid, statusOf } from './notices';
import { langPack, langPackExt, signResultRevamp } from './texts';

/** What the notice holds besides its text, as a sentence. */
export function contentSentence(notice: NoticeSummary, language: LanguageCode): string {
  const { noticeSection, alertMessage } = langPackExt[language];
  const parts = [
    notice.attach_status === 'Y' && noticeSection.attach,
    notice.vote_status === 'Y' && noticeSection.vote,
    notice.reply_status === 'Y' && noticeSection.reply,
    notice.is_select_payment === 'Y' && noticeSection.isSelectPayment,
  ].filter((part) => part !== false);
  if (parts.length === 0) return alertMessage.noticeIncludeNone;
  const [comma, stop] = language === 'english' ? [',', '.'] : ['、', '。'];
  return alertMessage.noticeInclude + parts.join(comma) + stop;
}

/** Empty for a status that the app doesn't know. */
export const statusText = (status: string, language: LanguageCode): string =>
  (signResultRevamp[language] as Record<string, string>)[status] ?? '';

export const paymentText = (paid: boolean, language: LanguageCode): string =>
  langPack[language][paid ? 'paid' : 'unpaid'];

/** What screen readers call a row's buttons. Each names its notice, as a list has many of a kind. */
export function rowLabels(notice: NoticeSummary, today: string, language: LanguageCode) {
  const { readingStatus, noticeContent } = langPackExt[language].alertTitle;
  const paid = isPaid(notice);
  const state = [statusText(statusOf(notice, today), language), paid !== null && paymentText(paid, language)];
  return {
    open: [notice.title, ...state].filter(Boolean).join(', '),
    reading: `${readingStatus}: ${notice.title}`,
    content: `${noticeContent}: ${notice.title}`,
  };
}
