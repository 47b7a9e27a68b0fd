import type { Id } from '../../api';
import { wait } from '../../lib/wait';
import { allMemberList, briefly, changeUser } from '../calls';
import type { FamilySession } from '../records';
import { stage } from '../startup/stages';
import type { AccountChange } from './accountChange';

/** Nobody is kept waiting longer for the registration: it goes on without them. */
const patience = 10_000;

/**
 * Registers this device with every member account of the person, so that notifications for all of them arrive, and
 * returns to the account signed in with.
 *
 * Resolves with the account reached last, the one with the newest token, wherever the loop had to stop. When it takes too
 * long, that is the one signed in with, and the loop goes on in the background.
 */
export const loopMemberList = (change: AccountChange, signedIn: FamilySession): Promise<FamilySession> =>
  change.whileBusy(async () => {
    await stage(change.root, 'loopMemberList');
    return Promise.race([registerAccounts(change, signedIn), wait(patience).then(() => signedIn)]);
  });

/** The loop itself, for which nobody waits. */
export async function registerAccounts(
  { client, isStale }: Pick<AccountChange, 'client' | 'isStale'>,
  signedIn: FamilySession,
): Promise<FamilySession> {
  let reached = signedIn;
  const newest = () => client.with({ token: reached.access_token });

  async function switchTo(displayId: Id): Promise<boolean> {
    if (isStale()) return false;
    const response = await changeUser(newest(), displayId);
    if (response.ok) reached = response.data;
    return response.ok;
  }

  if (isStale()) return reached;
  const list = await allMemberList(newest(), briefly);
  if (!list.ok || list.data.length < 2) return reached;

  const registered = new Set([signedIn.acc_passport]);
  for (const { passport, display_id } of list.data) {
    if (registered.has(passport)) continue;
    registered.add(passport);
    if (!(await switchTo(display_id))) return reached;
  }
  await switchTo(signedIn.display_id);
  return reached;
}
