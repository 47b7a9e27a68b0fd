import { sameId } from '../lib/sameId';
import type { FamilySession, MemberEntry } from '../shell';

/** The row that the list marks as the signed-in member's; that of whoever has signed in since the list was fetched. */
export function signedInRow(members: MemberEntry[], signedIn: FamilySession): MemberEntry | undefined {
  const marked = members.find(({ current }) => current === 'Y');
  return marked && (members.find(({ id }) => sameId(id, signedIn.id)) ?? marked);
}
