import { logAnswer } from '../api';
import type { ChatPushData, FamilySession, MemberEntry, RootAccess } from '../shell';
import { familyHost } from '../shell';
import { allMemberList } from '../shell/calls';

/** Fetches the person's member accounts for the whole app. Whatever goes wrong leaves an empty list. */
export async function fetchMembers(root: RootAccess): Promise<void> {
  const { state } = root;
  const answer = await allMemberList(familyHost(state), state.asyncStorage.access_token, state.language);
  logAnswer('_fetchMemberList', answer);
  const members = answer.ok && Array.isArray(answer.data) ? answer.data : [];
  await root.merged({ asyncMemberStorage: members, isRefreshing: false });
}

/** The member's name as the list of accounts has it, else as the sign-in had it. */
export const memberName = (session: FamilySession, members: MemberEntry[]): string =>
  members.find(({ id }) => id === session.id)?.name ?? session.name;

/** How many stored chat notifications are meant for this parent. */
export const countChats = (stored: ChatPushData[], { id }: FamilySession): number =>
  stored.filter(({ user_id, payload }) => String(user_id) === String(id) && isMeantFor(payload, id)).length;

/** A message without a target is for the whole group, one with a list for those in it. */
function isMeantFor(payload: string | undefined, id: string | undefined): boolean {
  try {
    const { target = '' } = JSON.parse(payload ?? '') as { target?: unknown };
    return target === '' || (Array.isArray(target) && target.map(String).includes(String(id)));
  } catch {
    return false;
  }
}
