import { wait } from '../../lib/wait';
import { memberKey } from '../client';
import type { RootAccess } from '../contract';
import { stack } from '../navigation';
import { type FamilySession, isSignedIn } from '../records';
import type { RootState } from '../rootState';
import { type AccountChange, backgroundTask } from './accountChange';
import { loopMemberList } from './memberLoop';
import { convertToPlatform } from './platformToken';
import { registerDevice } from './registerDevice';
import { keepSession, storeLogin } from './storeLogin';

/** Makes the member the signed-in one. False when the change has gone stale, and nothing was changed. */
export async function signInMember(
  change: AccountChange,
  session: FamilySession,
  alongWith: Partial<RootState> = {},
): Promise<boolean> {
  if (change.isStale()) return false;
  const { root } = change;
  const isAnother = memberKey({ asyncStorage: session }) !== memberKey(root.state);
  await keepSession(root, session, { ...alongWith, ...(isAnother && { tamsaplumoAsyncStorage: {} }) });
  void fetchPlatformLogin(root);
  return true;
}

/** The member's record on the kindergarten platform. Nobody waits for it: the home screen needs nothing of it. */
async function fetchPlatformLogin(root: RootAccess): Promise<void> {
  const { client, ...task } = backgroundTask(root);
  const isStale = () => task.isStale() || !client.isCurrent();
  const platform = await convertToPlatform({ ...task, client, isStale }, client.token);
  if (!platform) return;
  root.merge({ tamsaplumoAsyncStorage: { ...platform.user, familyToken: platform.token } });
  await storeLogin(root.state, root.state.asyncStorage.access_token, { platformToken: platform.token });
}

/** Registers this device with the person's accounts as they are now, and keeps the sign-in on which the loop ends. */
export async function refreshSignIn(change: AccountChange): Promise<void> {
  const session = await loopMemberList(change, change.client.member);
  if (!change.isStale()) await keepSession(change.root, session);
}

/**
 * The end of a sign-in: opens the home screen after a pause, and has it load after another. A change that has begun
 * since decides what is on screen, unless that would leave a signed-in member without a home screen.
 */
export async function showHome(
  { root, client, isStale }: AccountChange,
  [beforeOpen, beforeLoad]: [number, number],
  open: () => void,
): Promise<void> {
  // The push token has come during the sign-in, too late for its requests.
  if (client.deviceId !== root.state.deviceId) void registerDevice(root);
  await wait(beforeOpen);
  if (!isSignedIn(root.state.asyncStorage) || (isStale() && stack.has('MainScreen'))) return;
  open();
  await wait(beforeLoad);
  root.state.references.MainScreen?._fetchMemberList();
}
