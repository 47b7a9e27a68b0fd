import type { Id } from '../../api';
import { chatPreview, type RootState, timeOf, visitKey } from '../../shell';
import { type Message, noTime } from '../messages';
import type { RoomState } from './state';

type Badges = Pick<
  RootState,
  'groupChatBadgeResult' | 'unreadMsgCount' | 'unreadMsgTotal' | 'lastMsgTimes' | 'lastMessages' | 'lastReadTimes'
>;

type Newest = Pick<RoomState, 'lastMsgTime' | 'lastMessage'>;

/** What the list of groups will say of the room's newest message. */
export const newestShown = ([newest]: Message[]): Newest =>
  newest
    ? { lastMsgTime: timeOf(newest), lastMessage: chatPreview(newest.extra.user_id, newest.title, newest.msg) }
    : { lastMsgTime: noTime, lastMessage: '' };

interface Visit extends Newest {
  topic: string;
  memberId: Id;
  readTime: string;
}

/** Takes a group's mark off the list and the home tile, without waiting for the next count. */
export function badgesOnLeaving(badges: Badges, visit: Visit): Partial<Badges> {
  const { topic, memberId, lastMsgTime, lastMessage, readTime } = visit;
  const { groupChatBadgeResult: marked, unreadMsgCount = {}, unreadMsgTotal = 0 } = badges;
  return {
    lastMsgTimes: { ...badges.lastMsgTimes, [topic]: lastMsgTime },
    lastMessages: { ...badges.lastMessages, [topic]: lastMessage },
    lastReadTimes: { ...badges.lastReadTimes, [visitKey(topic, memberId)]: readTime },
    ...(marked.includes(topic) && {
      groupChatBadgeResult: marked.filter((other) => other !== topic),
      unreadMsgCount: { ...unreadMsgCount, [topic]: 0 },
      unreadMsgTotal: unreadMsgTotal - (unreadMsgCount[topic] ?? 0),
    }),
  };
}
