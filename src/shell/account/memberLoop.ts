import { isUnanswered } from '../../api';
import { wait } from '../../lib/wait';
import { allMemberList, shortTimeout, changeUser } from '../calls';
import type { RootAccess } from '../contract';
import type { FamilySession, MemberEntry } from '../records';
import { stage } from '../startup/stages';
import type { AccountChange } from './accountChange';

/** Nobody is kept waiting longer for the registration: it goes on without them. */
const timeout = 10_000;

/**
 * Registers this device with every member account of the person, so that notifications for all of them arrive, and
 * returns to the account signed in with.
 *
 * Resolves with that account's newest record, or with the account reached last if the way back is refused. When it takes
 * too long the loop goes on in the background, and what was cut short is for `completeRegistration`.
 */
export const loopMemberList = (change: AccountChange, signedIn: FamilySession): Promise<FamilySession> =>
  change.whileBusy(async () => {
    await stage(change.root, 'loopMemberList');
    const reached = await Promise.race([registerAccounts(change, signedIn), wait(timeout)]);
    return reached ?? signedIn;
  });

type Loop = Pick<AccountChange, 'root' | 'client' | 'isStale'>;

/** Of the loop begun last, until it has gone through: whether it was cut short. */
const unfinished = new WeakMap<RootAccess, () => boolean>();

/** The logins of the accounts that know this device, since a loop has gone through. */
const registered = new WeakMap<RootAccess, ReadonlySet<string>>();

/** Whether the last loop that has gone through knew all of these accounts. */
export const areRegistered = (root: RootAccess, accounts: readonly MemberEntry[]): boolean =>
  accounts.every(({ passport }) => registered.get(root)?.has(passport) ?? true);

/** Some of the person's accounts may not know this device, and no loop is on its way to them. */
export const isCutShort = (root: RootAccess): boolean => unfinished.get(root)?.() ?? false;

/** The loop itself, for which nobody waits. Null when a lost response or another account change has cut it short. */
export async function registerAccounts(
  loop: Loop,
  signedIn: FamilySession | Promise<FamilySession>,
): Promise<FamilySession | null> {
  let hasFailed = false;
  const isCut = () => hasFailed || loop.isStale();
  unfinished.set(loop.root, isCut);
  const { reached, isComplete } = await goThrough(loop, await signedIn);
  hasFailed = !isComplete;
  if (isComplete && unfinished.get(loop.root) === isCut) unfinished.delete(loop.root);
  return reached;
}

const cutShort = { reached: null, isComplete: false };

async function goThrough(
  { root, client, isStale }: Loop,
  signedIn: FamilySession,
): Promise<{ reached: FamilySession | null; isComplete: boolean }> {
  if (isStale()) return cutShort;
  const list = await allMemberList(client.with({ token: signedIn.access_token }), shortTimeout);
  if (isUnanswered(list)) return cutShort;
  if (!list.ok) return { reached: signedIn, isComplete: true };

  const logins = new Set([signedIn.acc_passport]);
  const others = list.data.filter(({ passport }) => !logins.has(passport) && logins.add(passport));
  let reached = signedIn;
  let isComplete = true;
  for (const account of list.data.length < 2 ? [] : [...others, signedIn]) {
    if (isStale()) return cutShort;
    const response = await changeUser(client.with({ token: reached.access_token }), account.display_id);
    // One that answers with an error page doesn't keep the phone from the others, and is asked again later.
    if (response.reason === 'unreadable' && account !== signedIn) isComplete = false;
    // The switch may have been carried out: who is signed in must not depend on that.
    else if (isUnanswered(response)) return cutShort;
    // A refused one, such as that of a child who has left, is passed over.
    else if (response.ok) reached = response.data;
  }
  if (isComplete) registered.set(root, logins);
  return { reached, isComplete };
}
