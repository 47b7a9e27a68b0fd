import type { ApiResponse, PagedRows } from '../../api';
import { databases } from '../../platform/database';
import { familyHost } from '../backEnds';
import type { RootAccess } from '../contract';
import { isSignedIn } from '../records';
import { inbox, noticesOfStatus } from './calls';
import { pauseUpTo } from './pause';
import { isUnread } from './unreadMessages';

const rowsOf = <Row>(answer: ApiResponse<PagedRows<Row>>): Row[] =>
  answer.ok && answer.data?.total > 0 ? answer.data.rows : [];

/** Keys of the messages that a member has read on this device. The inbox writes them; before its first visit there are none. */
async function readMessages(memberId: string | number): Promise<Set<string>> {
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

/**
 * Counts the member's notices of this school year that are unread or unsigned, then the unread messages. What can't be
 * fetched counts as none. A count that ends after another member has signed in is dropped.
 */
export async function countBadges(root: RootAccess): Promise<void> {
  await pauseUpTo(10);
  const { asyncStorage: member, language } = root.state;
  const year = member.school_info;
  if (!isSignedIn(member) || !year) return;
  const host = familyHost(root.state);
  const isStillSignedIn = () => root.state.asyncStorage.id === member.id;
  const noticesOfYear = async (status: 'unread' | 'unsign') =>
    rowsOf(await noticesOfStatus(host, member.access_token, status, language)).filter(
      ({ publish_date }) => publish_date >= year.year_start_date,
    );

  const unread = await noticesOfYear('unread');
  const unsigned = await noticesOfYear('unsign');
  if (!isStillSignedIn()) return;
  root.merge({ noticeBadge: unread.length + unsigned.length });

  const read = await readMessages(member.id);
  const messages = rowsOf(await inbox(host, member.access_token));
  if (!isStillSignedIn()) return;
  const unreadNotices = new Set(unread.map(({ notice_id }) => String(notice_id)));
  root.merge({ messageBadge: messages.filter((message) => isUnread(message, { read, unreadNotices, year })).length });
}
