import type { Id } from '../../api';
import { databases } from '../../platform/database';
import type { InboxMessage } from '../listCalls';
import { isInYear, type SchoolYear } from '../records';

/** These are messages in their own right; all other kinds are about a notice. */
const messageKinds = ['IM', 'LR', 'AT'];
const hiddenKinds = ['NOTICE_INSTANT', 'NOTICE_REMINDER'];

const isNoticeMessage = ({ user }: InboxMessage): boolean => !messageKinds.includes(user.data.type);

/** What a read mark records of a message. All messages about one notice share the notice's key. */
export const messageKey = (message: InboxMessage): string =>
  String(message.user.data[isNoticeMessage(message) ? 'notice_id' : 'msg_id']);

/** Whether a message was sent in the school year, and is of a kind that the inbox lists. */
export const isListedMessage = ({ send_time, user }: InboxMessage, year: SchoolYear): boolean =>
  isInYear(year, send_time.slice(0, 10)) && !hiddenKinds.includes(user.data.type);

/** Keys of the messages that a member has read on this device. The inbox writes them; before its first visit there are none. */
export async function readMessageKeys(memberId: Id | undefined): Promise<Set<string>> {
  try {
    const database = await databases.open('tamsa.db');
    const rows = await database.all<{ messageId: string }>('SELECT messageId FROM messagereadlog WHERE userId = ?', [
      String(memberId),
    ]);
    return new Set(rows.map(({ messageId }) => String(messageId)));
  } catch {
    return new Set();
  }
}

export interface ReadState {
  /** Keys of the messages that the member has read on this device. */
  read: ReadonlySet<string>;
  /** Ids of the notices that the member has yet to read. */
  unreadNotices: ReadonlySet<string>;
  year: SchoolYear;
}

/** Whether a message in the inbox counts towards the message badge. */
export function isUnread(message: InboxMessage, { read, unreadNotices, year }: ReadState): boolean {
  const key = messageKey(message);
  return isListedMessage(message, year) && !read.has(key) && (!isNoticeMessage(message) || unreadNotices.has(key));
}
