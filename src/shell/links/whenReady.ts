import { wait } from '../../lib/wait';
import type { RootAccess } from '../contract';
import { stack } from '../navigation';
import { isSignedIn } from '../records';
import type { RootState } from '../rootState';

/**
 * The app can show a prompt: the home screen has asked for the accounts of the person who is signed in, or the sign-in
 * screen waits for somebody. The registry still holds the home screen of a family that has signed out.
 */
function isReady({ asyncStorage, startupStatus, references: { MainScreen: home } }: RootState): boolean {
  // A stage that is under way, such as the registration of the accounts, may end in a sign-in.
  if (!isSignedIn(asyncStorage)) return stack.has('Login') && startupStatus === '';
  return home !== undefined && !home.closed && home.state.asyncStorage !== null;
}

/** Holds a link or a push back until the app can act on it; on a slow connection its start takes a while. */
export async function whenReady(root: RootAccess): Promise<void> {
  while (!isReady(root.state)) await wait(250);
}

/** What is for one child can't be told on the sign-in screen: the back end may have ended the sign-in overnight. */
export async function whenSignedIn(root: RootAccess): Promise<void> {
  while (!isSignedIn(root.state.asyncStorage)) await wait(1000);
  await whenReady(root);
}
