import { sameId } from '../../lib/sameId';
import { countChats, type RootState, visitKey } from '../../shell';
import type { ChatGroupMember } from '../calls';
import { isParent } from '../conversation';
import { shownText } from '../messages';
import { timeLabel } from './timeLabel';

export interface ClassMaster {
  photo: string;
  name: string;
  /** The whole group, as the back end sent it. */
  data: ChatGroupMember[];
}

/** The stored notifications of this group that are meant for the signed-in member. */
export const countNotifications = (root: RootState, topic: string): number =>
  countChats(
    root.chatRoomAsyncStorage.filter((record) => sameId(record.topic, topic)),
    root.asyncStorage,
  );

/** What a staff member's row says of a group, from the shell's badge count. */
export function groupStanding(root: RootState, topic: string, master: ClassMaster | undefined, today: string) {
  const label = (time: string | undefined) => (time === undefined ? time : timeLabel(time, today, root.language));
  const [senderId, preview = ''] = root.lastMessages[topic]?.split('*@*') ?? [];
  const sender = master?.data.find(({ user_id }) => sameId(user_id, senderId));
  const isMarked = root.groupChatBadgeResult.includes(topic) || countNotifications(root, topic) > 0;
  return {
    preview: master ? shownText(preview) : '',
    isFromStaff: sender !== undefined && !isParent(sender),
    /** Absent until the group has been counted. */
    lastMessage: label(root.lastMsgTimes[topic]),
    lastVisit: label(root.lastReadTimes[visitKey(topic, root.asyncStorage.id)]),
    unread: isMarked ? (root.unreadMsgCount?.[topic] ?? 0) : 0,
    isCounting: root.getGroupChatBadge,
  };
}

export type GroupStanding = ReturnType<typeof groupStanding>;
