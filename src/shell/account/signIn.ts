import { wait } from '../../lib/wait';
import { stack } from '../navigation';
import { type FamilySession, isSignedIn } from '../records';
import type { RootState } from '../rootState';
import type { AccountChange } from './accountChange';
import { loopMemberList } from './memberLoop';
import { convertToPlatform } from './platformToken';
import { storeLogin } from './sharedLogin';

/**
 * Fetches the member's platform record and makes the member the signed-in one, on the device and for the sibling apps
 * too. False when the change has gone stale, and nothing was changed.
 */
export async function signInMember(
  change: AccountChange,
  session: FamilySession,
  alongWith: Partial<RootState> = {},
): Promise<boolean> {
  const { root } = change;
  const token = session.access_token;
  const platform = await convertToPlatform(change, token);
  if (change.isStale()) return false;
  await root.mergeAsync({
    ...alongWith,
    asyncStorage: session,
    tamsaplumoAsyncStorage: platform ? { ...platform.user, familyToken: platform.token } : {},
  });
  await storeLogin(root.state, token, { token, ...(platform && { platformToken: platform.token }) });
  return true;
}

/** Registers this device with the person's accounts as they are now, and keeps the sign-in on which the loop ends. */
export async function refreshSignIn(change: AccountChange): Promise<void> {
  const { root } = change;
  const session = await loopMemberList(change, change.client.member);
  if (change.isStale()) return;
  await root.mergeAsync({ asyncStorage: session });
  await storeLogin(root.state, session.access_token, { token: session.access_token });
}

/**
 * The end of a sign-in: opens the home screen after a pause, and has it load after another. A change that has begun
 * since decides what is on screen, unless that would leave a signed-in member without a home screen.
 */
export async function showHome(
  { root, isStale }: AccountChange,
  [beforeOpen, beforeLoad]: [number, number],
  open: () => void,
): Promise<void> {
  await wait(beforeOpen);
  if (!isSignedIn(root.state.asyncStorage) || (isStale() && stack.has('MainScreen'))) return;
  open();
  await wait(beforeLoad);
  root.state.references.MainScreen?._fetchMemberList();
}
