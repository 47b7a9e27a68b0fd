import type { Id } from '../../api';
import { datetimeText } from '../../lib/dates';
import type { RootState } from '../../shell';
import { visitKey } from '../keys';

type Badges = Pick<
  RootState,
  'groupChatBadgeResult' | 'unreadMsgCount' | 'unreadMsgTotal' | 'lastMsgTimes' | 'lastReadTimes'
>;

interface Visit {
  topic: string;
  memberId: Id;
  lastMsgTime: string;
  now: Date;
}

/** Takes a group's mark off the list and the home tile, without waiting for the next count. */
export function badgesOnLeaving(badges: Badges, { topic, memberId, lastMsgTime, now }: Visit): Partial<Badges> {
  const { groupChatBadgeResult: marked, unreadMsgCount = {}, unreadMsgTotal = 0 } = badges;
  return {
    lastMsgTimes: { ...badges.lastMsgTimes, [topic]: lastMsgTime },
    lastReadTimes: { ...badges.lastReadTimes, [visitKey(topic, memberId)]: datetimeText(now) },
    ...(marked.includes(topic) && {
      groupChatBadgeResult: marked.filter((other) => other !== topic),
      unreadMsgCount: { ...unreadMsgCount, [topic]: 0 },
      unreadMsgTotal: unreadMsgTotal - (unreadMsgCount[topic] ?? 0),
    }),
  };
}
