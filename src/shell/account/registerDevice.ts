import { getUser } from '../calls';
import { memberKey } from '../client';
import type { RootAccess } from '../contract';
import { isSignedIn } from '../records';
import { backgroundTask } from './accountChange';
import { isCutShort, registerAccounts } from './memberLoop';
import { keepSession } from './storeLogin';

/**
 * Registers this device anew with all accounts of the person, in the background, as after its push token has come late.
 * Whoever is signed in stays so. It ends when the person signs out.
 */
export async function registerDevice(root: RootAccess): Promise<void> {
  const task = backgroundTask(root);
  const { client, isStale } = task;
  if (isStale() || !isSignedIn(client.member)) return;
  // The loop leaves out the account signed in with where that is the only one.
  const signedIn = getUser(client).then((user) => (user.ok ? user.data : client.member));
  const session = await registerAccounts(task, signedIn);
  const isStillSignedIn = session && memberKey({ asyncStorage: session }) === memberKey(root.state);
  if (!isStale() && isStillSignedIn) await keepSession(root, session);
}

/** Takes up the registration that a lost response or another account change has cut short. */
export async function completeRegistration(root: RootAccess): Promise<void> {
  if (isCutShort(root)) await registerDevice(root);
}
