import { sameId } from '../lib/sameId';
import type { FamilySession, MemberEntry } from '../shell';

/** The member's name as the list of accounts has it, else as the sign-in had it. */
export const memberName = (session: FamilySession, members: MemberEntry[]): string =>
  members.find(({ id }) => sameId(id, session.id))?.name ?? session.name;
