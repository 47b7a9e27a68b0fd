import { dateText } from '../lib/dates';
import { fillIn, type LanguageCode } from '../lib/languages';
import { writtenDate } from '../lib/writtenDates';
import { feeOf } from './fee';
import type { NoticeDetail } from './records';
import { bannerPack } from './texts';

/** The back end sends an empty text or a date of zeros for "none". */
export const isDate = (text: string): boolean => /^\d{4}-\d\d-\d\d/.test(text) && text !== '0000-00-00';

/**
 * The banner's line with the last day to sign, or to pay once it is signed: the date, and the days left in brackets.
 * Nothing for a notice without one.
 */
export function deadlineLine(notice: NoticeDetail, now: Date, language: LanguageCode): [string, string] | undefined {
  const { sign_result, end_date, payment_expiry_date } = notice;
  const toPay = feeOf(notice) === 'open';
  const counts = sign_result === 'unread' || sign_result === 'unsign' || (sign_result === 'signed' && toPay);
  const deadline = toPay ? payment_expiry_date : end_date;
  if (!counts || !isDate(end_date) || !isDate(deadline)) return undefined;

  const today = dateText(now);
  const days = Math.round((Date.parse(deadline) - Date.parse(today)) / 86_400_000);
  const { until, lastDay, left, overOne, over } = bannerPack[language];
  // Today and the last day both count among those that are left.
  const [text, count] = days === 0 ? [lastDay, 0] : days > 0 ? [left, days + 1] : [days === -1 ? overOne : over, -days];
  return [until + writtenDate(deadline, language), fillIn(text, { count })];
}
