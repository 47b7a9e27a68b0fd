import type { ReplyLook } from './components/replyPage';
import { isDate } from './deadline';
import { feeOf } from './fee';
import type { NoticePageState } from './pageState';
import type { NoticeDetail } from './records';
import { differ, replyOf } from './reply/answerChain';
import { restored } from './reply/files';
import { isExempt } from './reply/normalise';

/** The text of the one button under a notice. */
export type FooterButton = 'signNow' | 'done' | 'payNow' | 'cannotPay' | 'paid' | 'signed' | 'expired';

interface Page {
  preview: boolean;
  editing: boolean;
  /** Today as "2026-01-14". */
  today: string;
}

/** What can be done with a notice as it stands; nothing while it isn't known to be read. */
export function footerButton(notice: NoticeDetail, { preview, editing, today }: Page): FooterButton | undefined {
  const fee = feeOf(notice);
  const { sign_result, payment_expiry_date } = notice;
  if (preview || sign_result === 'unsign') return 'signNow';
  if (sign_result === 'expiry') return 'expired';
  if (sign_result !== 'signed' || fee === 'unknown') return undefined;
  if (fee === 'paid') return 'paid';
  if (editing) return 'done';
  if (fee !== 'open') return 'signed';
  return isDate(payment_expiry_date) && today > payment_expiry_date ? 'cannotPay' : 'payNow';
}

/** A signed reply is being changed, or is again what it was. Files stay as they are now. */
export const toggleEdit = ({ modifyMode, modifyBackup, contentData }: Readonly<NoticePageState>) =>
  modifyMode
    ? // A text field that is taken away in mid-word doesn't say that the typing has ended.
      { modifyMode: false, modifyBackup: [], activeTextInput: null, ...replyOf(restored(modifyBackup, contentData)) }
    : { modifyMode: true, modifyBackup: contentData };

/** Whether the reply can be sent as it is: complete, with all its files, and other than the one that was signed. */
export const isReady = (page: Readonly<NoticePageState>): boolean =>
  (page.canSign || page.contentData.length === 0) &&
  page.awaitedFiles === 0 &&
  (!page.modifyMode || differ(page.contentData, page.modifyBackup));

/** Whether a signed reply may still be changed. */
export const mayEdit = (notice: NoticeDetail, { staff, today }: { staff: boolean; today: string }): boolean =>
  notice.sign_result === 'signed' &&
  notice.parents_reply_amend === 'Y' &&
  isDate(notice.end_date) &&
  today <= notice.end_date &&
  notice.transaction.status !== 'SUCCESS' &&
  !isExempt(notice, staff);

/** Whether its questions can be answered, and how they look. */
export function replyLook(notice: NoticeDetail, editing: boolean, staff: boolean): ReplyLook {
  const states = { unread: 'unread', unsign: 'open', signed: editing ? 'open' : 'signed', expiry: 'expired' } as const;
  return { state: states[notice.sign_result], editing, exempt: isExempt(notice, staff) };
}
