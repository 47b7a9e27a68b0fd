import { noticeMark } from '../shell/noticeMarks';

/** One notice as the school's list tells of it. Dates are "2026-01-31". */
export interface NoticeSummary {
  notice_id: string | number;
  title: string;
  publish_date: string;
  /** The last day on which it can be signed; null, empty or absent when there is none. */
  end_date?: string | null;
  /** "unread", "unsign" (read, not signed), "signed", or "expiry" when its last day passed without a signature. */
  sign_result: string;
  cat_name: string;
  /** "Y" or "N", as in the next two. */
  attach_status: string;
  vote_status: string;
  reply_status: string;
  /** "Y" when it asks for a payment. */
  is_select_payment?: string | null;
  /** Null when there is nothing to pay, "SUCCESS" when it is paid. */
  payment_status?: string | null;
  is_new?: string | null;
}

/** A notice in the list's own order: the pinned ones have `top` 1 and come first. */
export interface ListedNotice extends NoticeSummary {
  top: 0 | 1;
}

/** A notice as a row shows it, with its number. */
export interface ShownNotice extends ListedNotice {
  sort: number;
}

/** Tells of each notice whether the member's mark for it is among these. */
export function markedIn(marks: readonly string[], memberId: string | number): (notice: NoticeSummary) => boolean {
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
export const isOver = ({ end_date }: NoticeSummary, today: string): boolean => Boolean(end_date) && end_date! < today;

/** How a row says that a notice stands: a signed one never expires. */
export const statusOf = (notice: NoticeSummary, today: string): string =>
  notice.sign_result !== 'signed' && isOver(notice, today) ? 'expired' : notice.sign_result;
