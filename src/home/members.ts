import type { Id } from '../api';
import { sameId } from '../lib/sameId';
import type { ChatPushData, FamilySession, MemberEntry } from '../shell';

/** The member's name as the list of accounts has it, else as the sign-in had it. */
export const memberName = (session: FamilySession, members: MemberEntry[]): string =>
  members.find(({ id }) => sameId(id, session.id))?.name ?? session.name;

/** How many stored chat notifications are meant for this parent. */
export const countChats = (stored: ChatPushData[], { id }: FamilySession): number =>
  stored.filter(({ user_id, payload }) => String(user_id) === String(id) && isMeantFor(payload, id)).length;

/** A message without a target is for the whole group, one with a list for those in it. */
function isMeantFor(payload: string | undefined, id: Id): boolean {
  try {
    const { target = '' } = JSON.parse(payload ?? '') as { target?: unknown };
    return target === '' || (Array.isArray(target) && target.map(String).includes(String(id)));
  } catch {
    return false;
  }
}
