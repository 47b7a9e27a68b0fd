import { wait } from '../../lib/wait';
import { settings } from '../../platform/settings';
import type { RootAccess } from '../contract';
import type { FamilySession } from '../records';
import { isStaff, isSwitchedOn } from '../records';
import type { RootState } from '../rootState';

type Watched = Pick<RootState, 'asyncStorage' | 'appState'>;

export const hasGroupChat = (member: FamilySession, schools: readonly string[]): boolean =>
  schools.includes(String(member.school_id)) || isSwitchedOn(member, 'group_communication');

/** Whether a change of the shared state asks for a fresh count of the chat badge, and why. */
export function reasonToCount(
  before: Watched,
  next: Watched,
  schools: readonly string[],
): 'other member' | 'came back' | undefined {
  if (!isStaff(next.asyncStorage) || !hasGroupChat(next.asyncStorage, schools)) return undefined;
  if (next.asyncStorage.id !== before.asyncStorage.id) return 'other member';
  return before.appState === 'background' && next.appState === 'active' ? 'came back' : undefined;
}

/**
 * Starts a fresh count when another member of the staff signs in or the app comes back to the foreground. Called before
 * each render with the state that is about to hold; only what is written to that one stays.
 */
export function watchGroupChat(root: RootAccess, next: RootState, count: () => void): void {
  const reason = reasonToCount(root.state, next, settings.groupChatBadgeSchools);
  if (!reason) return;
  const emptied = reason === 'other member' ? { groupChatBadgeResult: [], unreadMsgCount: {} } : {};
  Object.assign(next, emptied);
  void wait(550).then(() => root.merge({ ...emptied, getGroupChatBadge: false }, count));
}
