import { getUser } from '../calls';
import { clientOf, memberKey } from '../client';
import type { RootAccess } from '../contract';
import { isSignedIn } from '../records';
import { type AccountChange, backgroundTask } from './accountChange';
import { registerAccounts } from './memberLoop';
import { keepSession } from './sharedLogin';

/**
 * Registers this device anew with all accounts of the person, in the background: after its push token has come late, or
 * when a switch has cut the member loop short. Whoever is signed in stays so. It ends when the person signs out, also
 * when it is part of a longer `task`.
 */
export async function registerDevice(
  root: RootAccess,
  { isStale }: Pick<AccountChange, 'isStale'> = backgroundTask(root),
): Promise<void> {
  const client = clientOf(root);
  if (isStale() || !isSignedIn(client.member)) return;
  // The loop leaves out the account signed in with where that is the only one.
  const user = await getUser(client);
  const session = await registerAccounts({ client, isStale }, user.ok ? user.data : client.member);
  const isStillSignedIn = memberKey({ asyncStorage: session }) === memberKey(root.state);
  if (!isStale() && isStillSignedIn) await keepSession(root, session);
}
