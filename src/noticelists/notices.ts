import type { Id } from '../api';
import { noticeMark, type NoticeSummary } from '../shell';

/** A notice in the list's own order: the pinned ones have `top` 1 and come first. */
export interface ListedNotice extends NoticeSummary {
  top: 0 | 1;
}

/** A notice as a row shows it, with its number. */
export interface ShownNotice extends ListedNotice {
  sort: number;
}

/** Tells of each notice whether the member's mark for it is among these. */
export function markedIn(marks: readonly string[], memberId: Id | undefined): (notice: NoticeSummary) => boolean {
  const set = new Set(marks);
  return ({ notice_id }) => set.has(noticeMark(notice_id, memberId));
}

export function pinnedFirst(
  notices: readonly NoticeSummary[],
  isPinned: (notice: NoticeSummary) => boolean,
): ListedNotice[] {
  const listed = notices.map((notice): ListedNotice => ({ ...notice, top: isPinned(notice) ? 1 : 0 }));
  return [...listed.filter(({ top }) => top), ...listed.filter(({ top }) => !top)];
}

/** Whether the last day to sign lies before `today`. */
export const isOver = ({ end_date }: NoticeSummary, today: string): boolean => end_date !== '' && end_date < today;

/** How a row says that a notice stands: a signed one never expires, and the school may say "expiry" by itself. */
export const statusOf = (notice: NoticeSummary, today: string): string =>
  notice.sign_result === 'expiry' || (notice.sign_result !== 'signed' && isOver(notice, today))
    ? 'expired'
    : notice.sign_result;

/** Whether a signed notice has been paid; null for any other, and when there is nothing to pay. */
export const isPaid = ({ sign_result, payment_status }: NoticeSummary): boolean | null =>
  sign_result === 'signed' && payment_status !== null ? payment_status === 'SUCCESS' : null;
