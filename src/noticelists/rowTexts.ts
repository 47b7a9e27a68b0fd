import { isDay, weekdayOf } from '../lib/days';
import type { LanguageCode } from '../lib/languages';
import type { NoticeSummary } from '../shell';
import { isPaid, statusOf } from './notices';
import { langPack, langPackExt, signResultRevamp } from './texts';

const chineseDays = ['星期日', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六'];
const englishDays = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

/** "05/03/2024(TUESDAY)" or "2024年3月5日(星期二)", with "Today" in place of today's weekday; empty without a date. */
export function dayLine(text: string, today: string, language: LanguageCode, inEnglish = englishDays): string {
  if (!isDay(text)) return '';
  const [year, month, day] = text.slice(0, 10).split('-');
  const date = language === 'english' ? `${day}/${month}/${year}` : `${year}年${Number(month)}月${Number(day)}日`;
  const weekday = (language === 'english' ? inEnglish : chineseDays)[weekdayOf(text)];
  return `${date}(${text === today ? langPack[language].today : weekday})`;
}

export const dateLine = ({ publish_date }: NoticeSummary, today: string, language: LanguageCode): string =>
  dayLine(publish_date, today, language);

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
