import { read } from '../../api';
import { sameId } from '../../lib/sameId';
import { storedList } from '../../platform/storedList';
import type { RootAccess } from '../contract';
import type { ChatPushData, FamilySession } from '../records';
import { storedKeys } from '../storedKeys';

const chatPushes = storedList<ChatPushData>(storedKeys.chatStore);

/** Changes the stored chat notifications, and the shared state with them. A change that fails is dropped. */
async function changeChatStore(
  root: RootAccess,
  change: (records: ChatPushData[]) => ChatPushData[] | null,
): Promise<void> {
  const chatRoomAsyncStorage = await chatPushes.change(change).catch(() => null);
  if (chatRoomAsyncStorage) await root.mergeAsync({ chatRoomAsyncStorage });
}

/** Keeps a chat notification until its room is opened; one that is handled again after a restart counts once. */
export const storeChatPush = (root: RootAccess, record: ChatPushData): Promise<void> =>
  changeChatStore(root, (records) => {
    const isKept = records.some((kept) => kept.message_id === record.message_id && kept.user_id === record.user_id);
    return isKept ? null : [...records, record];
  });

/** The member reads this group: its messages no longer count, for whichever account they were sent. */
export const forgetChatPushes = (root: RootAccess, topic: string): Promise<void> =>
  changeChatStore(root, (records) => {
    const rest = records.filter((record) => !sameId(record.topic, topic));
    return rest.length < records.length ? rest : null;
  });

/** How many of these stored chat notifications are meant for this parent. */
export const countChats = (stored: readonly ChatPushData[], member: FamilySession): number =>
  stored.filter(({ user_id, payload }) => sameId(user_id, member.id) && isMeantFor(payload, member)).length;

/** A message without a target is for the whole group, one with a list for those in it. */
function isMeantFor(payload: string | undefined, member: FamilySession): boolean {
  try {
    const parsed: unknown = JSON.parse(payload ?? '');
    if (!read.isRecord(parsed)) return false;
    const { target = '' } = parsed;
    return target === '' || (Array.isArray(target) && target.some((id) => sameId(read.id(id), member.id)));
  } catch {
    return false;
  }
}
