import type { Id } from '../../api';
import { allMemberList, changeUser } from '../calls';
import type { FamilySession } from '../records';
import { stage } from '../startup/stages';
import type { AccountChange } from './accountChange';

/**
 * Registers this device with every member account of the person, so that notifications for all of them arrive, and
 * returns to the account signed in with.
 *
 * Resolves with the account reached last, the one with the newest token, wherever the loop had to stop.
 */
export function loopMemberList(change: AccountChange, signedIn: FamilySession): Promise<FamilySession> {
  let reached = signedIn;
  const client = () => change.client.with({ token: reached.access_token });

  async function switchTo(displayId: Id): Promise<boolean> {
    if (change.isStale()) return false;
    const response = await changeUser(client(), displayId);
    if (response.ok) reached = response.data;
    return response.ok;
  }

  return change.whileBusy(async () => {
    await stage(change.root, 'loopMemberList');
    if (change.isStale()) return reached;
    const list = await allMemberList(client());
    if (!list.ok || list.data.length < 2) return reached;

    const registered = new Set([signedIn.acc_passport]);
    for (const { passport, display_id } of list.data) {
      if (registered.has(passport)) continue;
      registered.add(passport);
      if (!(await switchTo(display_id))) return reached;
    }
    await switchTo(signedIn.display_id);
    return reached;
  });
}
