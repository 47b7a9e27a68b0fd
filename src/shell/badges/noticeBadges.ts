import { type ApiResponse, isUnanswered, type PagedRows } from '../../api';
import { clientOf } from '../client';
import type { RootAccess } from '../contract';
import { isSignedIn } from '../records';
import { checkSignIn } from '../startup/memberCheck';
import { getInbox, getNotices, type NoticeSummary } from './calls';
import { pauseUpTo } from './pause';
import { isUnread, readMessageKeys } from './unreadMessages';

const rowsOf = <Row>(response: ApiResponse<PagedRows<Row>>): Row[] =>
  response.ok && response.data.total > 0 ? response.data.rows : [];

/**
 * Counts the member's notices of this school year that are unread or unsigned, then the unread messages. What is refused
 * counts as none; without a response the last count stays. The count is for whoever is signed in after the pause, and is
 * dropped once another member is.
 */
export async function countBadges(root: RootAccess): Promise<void> {
  await pauseUpTo(10);
  const client = clientOf(root);
  if (!isSignedIn(client.member)) return;
  const year = client.member.school_info;
  const ofYear = (response: ApiResponse<PagedRows<NoticeSummary>>) =>
    rowsOf(response).filter(({ publish_date }) => publish_date >= year.year_start_date);

  const unread = await getNotices(client, 'unread');
  const unsigned = await getNotices(client, 'unsign');
  if (!client.isCurrent()) return;
  if (!isUnanswered(unread) && !isUnanswered(unsigned)) {
    root.merge({ noticeBadge: ofYear(unread).length + ofYear(unsigned).length });
    if (!unread.ok && !unsigned.ok) await checkSignIn(root);
    if (!client.isCurrent()) return;
  }

  const read = await readMessageKeys(client.member.id);
  const inbox = await getInbox(client);
  if (!client.isCurrent() || isUnanswered(unread) || isUnanswered(inbox)) return;
  const unreadNotices = new Set(ofYear(unread).map(({ notice_id }) => String(notice_id)));
  const messages = rowsOf(inbox).filter((message) => isUnread(message, { read, unreadNotices, year }));
  root.merge({ messageBadge: messages.length });
}
