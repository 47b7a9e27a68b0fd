import { type BusyFlag, holdBusy, releaseAfter, whileBusy } from '../busy';
import { beginPerson, clientOf } from '../client';
import type { RootAccess } from '../contract';
import type { Operation } from '../Screen';

/** An operation that ends in another sign-in, or in none. Once it is stale it sends, merges, stores and shows nothing. */
export interface AccountChange extends Operation {
  root: RootAccess;
  /** Shows the busy overlay while `work` runs and no later change has begun. */
  whileBusy<T>(work: () => Promise<T>, flag?: BusyFlag): Promise<T>;
}

/** "switch" stands for all that builds on the present sign-in: the member check and the member loop too. */
type Kind = 'signIn' | 'switch' | 'signOut';

const latest = new WeakMap<RootAccess, { kind: Kind; releases: (() => void)[] }>();

/**
 * Of overlapping sign-ins, switches and sign-outs the one begun last wins. Only a sign-in overtakes a sign-out: that has
 * ended the token which a switch would build on, so such a switch is stale from the start.
 */
export function beginAccountChange(root: RootAccess, kind: Kind): AccountChange {
  const previous = latest.get(root);
  const own = { kind, releases: [] as (() => void)[] };
  if (kind !== 'switch') beginPerson(root);
  if (kind !== 'switch' || previous?.kind !== 'signOut') {
    latest.set(root, own);
    previous?.releases.forEach((release) => release());
  }
  const isStale = () => latest.get(root) !== own;
  return {
    root,
    client: clientOf(root),
    isStale,
    whileBusy(work, flag) {
      if (isStale()) return work();
      const release = holdBusy(root, flag);
      own.releases.push(release);
      return releaseAfter(release, work);
    },
  };
}

/**
 * For what concerns the person, whichever of their accounts is signed in. It overtakes nothing, shows no overlay, and goes
 * on through their switches until they sign out.
 */
export function backgroundTask(root: RootAccess): AccountChange {
  const client = clientOf(root);
  const isStale = () => latest.get(root)?.kind === 'signOut' || !client.isSamePerson();
  return { root, client, isStale, whileBusy: (work) => work() };
}

/** For one step of a change, run alone by a caller who uses its result: it overtakes nothing. */
export function accountStep(root: RootAccess): AccountChange {
  const client = clientOf(root);
  return {
    root,
    client,
    isStale: () => !client.isCurrent(),
    whileBusy: (work, flag) => whileBusy(root, work, flag),
  };
}
