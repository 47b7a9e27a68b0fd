import type { SchoolYearInfo } from '../records';
import type { InboxMessage } from './calls';

/** These are messages in their own right; all other kinds are about a notice. */
const messageKinds = ['IM', 'LR', 'AT'];
const neverCounted = ['NOTICE_INSTANT', 'NOTICE_REMINDER'];

export interface ReadState {
  /** Keys of the messages that the member has read on this device. */
  read: ReadonlySet<string>;
  /** Ids of the notices that the member has yet to read. */
  unreadNotices: ReadonlySet<string>;
  year: Pick<SchoolYearInfo, 'year_start_date' | 'year_end_date'>;
}

/** Whether a message in the inbox counts towards the message badge. */
export function isUnread({ send_time, user }: InboxMessage, { read, unreadNotices, year }: ReadState): boolean {
  const { type, msg_id, notice_id } = user.data;
  const isMessage = messageKinds.includes(type);
  const day = send_time.slice(0, 10);
  return (
    !read.has(String(isMessage ? msg_id : notice_id)) &&
    day >= year.year_start_date &&
    day <= year.year_end_date &&
    !neverCounted.includes(type) &&
    (isMessage || unreadNotices.has(String(notice_id)))
  );
}
