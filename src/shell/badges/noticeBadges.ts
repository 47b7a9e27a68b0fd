import type { ApiResponse, PagedRows } from '../../api';
import { clientOf } from '../client';
import type { RootAccess } from '../contract';
import { isSignedIn } from '../records';
import { getInbox, getNotices } from './calls';
import { pauseUpTo } from './pause';
import { isUnread, readMessageKeys } from './unreadMessages';

const rowsOf = <Row>(response: ApiResponse<PagedRows<Row>>): Row[] =>
  response.ok && response.data.total > 0 ? response.data.rows : [];

/**
 * Counts the member's notices of this school year that are unread or unsigned, then the unread messages. What can't be
 * fetched counts as none. The count is for whoever is signed in after the pause, and is dropped once another member is.
 */
export async function countBadges(root: RootAccess): Promise<void> {
  await pauseUpTo(10);
  const client = clientOf(root);
  if (!isSignedIn(client.member)) return;
  const year = client.member.school_info;
  const noticesOfYear = async (status: 'unread' | 'unsign') =>
    rowsOf(await getNotices(client, status)).filter(({ publish_date }) => publish_date >= year.year_start_date);

  const unread = await noticesOfYear('unread');
  const unsigned = await noticesOfYear('unsign');
  if (!client.isCurrent()) return;
  root.merge({ noticeBadge: unread.length + unsigned.length });

  const read = await readMessageKeys(client.member.id);
  const messages = rowsOf(await getInbox(client));
  if (!client.isCurrent()) return;
  const unreadNotices = new Set(unread.map(({ notice_id }) => String(notice_id)));
  root.merge({ messageBadge: messages.filter((message) => isUnread(message, { read, unreadNotices, year })).length });
}
