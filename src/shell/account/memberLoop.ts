import { accountFields, familyHost } from '../backEnds';
import { allMemberList, changeUser } from '../calls';
import type { RootAccess } from '../contract';
import type { FamilySession } from '../records';
import { stage } from '../startup/stages';

/** The account that a person signed in with. */
export interface SignedIn {
  token: string;
  passport: string;
  displayId: string;
  session: FamilySession;
}

/**
 * Registers this device with every member account of the person, so that notifications for all of them arrive, and
 * returns to the account signed in with.
 *
 * The record handed back is that of the account reached last, the one with the newest token, wherever the walk had to
 * stop.
 */
export async function loopMemberList(root: RootAccess, signedIn: SignedIn): Promise<FamilySession> {
  let reached = signedIn.session;
  let token = signedIn.token;

  /** Moves to another account; false when the back end doesn't let us. */
  const switchTo = async (displayId: string): Promise<boolean> => {
    const { state } = root;
    const answer = await changeUser(familyHost(state), token, displayId, accountFields(state), state.language);
    await root.mergeAsync({ isRefreshing: false });
    if (!answer.ok || !answer.data?.access_token) return false;
    reached = answer.data;
    token = reached.access_token;
    return true;
  };

  await stage(root, 'loopMemberList', { isRefreshing: true });
  const list = await allMemberList(familyHost(root.state), token, root.state.language);
  await root.mergeAsync({ isRefreshing: false });
  const members = list.ok && Array.isArray(list.data) ? list.data : [];
  if (members.length < 2) return reached;

  await root.mergeAsync({ isRefreshing: true });
  const registered = new Set([signedIn.passport]);
  for (const member of members) {
    if (registered.has(member.passport)) continue;
    registered.add(member.passport);
    if (!(await switchTo(member.display_id))) return reached;
  }
  await switchTo(signedIn.displayId);
  return reached;
}
