import { type ApiResponse, isUnanswered, type PagedRows } from '../../api';
import { newestOnly } from '../../lib/newestOnly';
import { clientOf } from '../client';
import type { RootAccess } from '../contract';
import { isSignedIn } from '../records';
import { checkSignIn } from '../startup/memberCheck';
import { getInbox, getNotices, type NoticeSummary } from '../listCalls';
import { findMissedChats } from './missedChats';
import { pauseUpTo, repeatLater } from './pause';
import { isUnread, readMessageKeys } from './unreadMessages';

const rowsOf = <Row>(response: ApiResponse<PagedRows<Row>>): Row[] =>
  response.ok && response.data.total > 0 ? response.data.rows : [];

const runs = newestOnly();

/**
 * Counts the member's notices of this school year that are unread or unsigned, then the unread messages. What is refused
 * counts as none; without a response the last count stays, and the count is repeated later. The count is for whoever
 * is signed in after the pause, and is dropped once another member is, or a newer one has begun. A parent's class messages
 * are looked for with it.
 */
export async function countBadges(root: RootAccess, lost = 0): Promise<void> {
  const isNewest = runs.begin();
  await pauseUpTo(10);
  if (!isNewest()) return;
  const isWhole = await Promise.all([count(root, isNewest), findMissedChats(root)]);
  if (isWhole.includes(false)) void repeatLater(isNewest, lost, () => countBadges(root, lost + 1));
}

/** False when something got no response. */
async function count(root: RootAccess, isNewest: () => boolean): Promise<boolean> {
  const client = clientOf(root);
  if (!isSignedIn(client.member)) return true;
  const isStale = () => !isNewest() || !client.isCurrent();
  const year = client.member.school_info;
  const ofYear = (response: ApiResponse<PagedRows<NoticeSummary>>) =>
    rowsOf(response).filter(({ publish_date }) => publish_date >= year.year_start_date);

  const unread = await getNotices(client, 'unread');
  const unsigned = await getNotices(client, 'unsign');
  if (isStale()) return true;
  const hasNotices = !isUnanswered(unread) && !isUnanswered(unsigned);
  if (hasNotices) {
    root.merge({ noticeBadge: ofYear(unread).length + ofYear(unsigned).length });
    if (!unread.ok && !unsigned.ok) await checkSignIn(root);
    if (isStale()) return true;
  }

  const read = await readMessageKeys(client.member.id);
  const inbox = await getInbox(client);
  if (isStale()) return true;
  if (isUnanswered(unread) || isUnanswered(inbox)) return false;
  const unreadNotices = new Set(ofYear(unread).map(({ notice_id }) => String(notice_id)));
  const messages = rowsOf(inbox).filter((message) => isUnread(message, { read, unreadNotices, year }));
  root.merge({ messageBadge: messages.length });
  return hasNotices;
}
