import type { Id } from '../../api';
import { sameId } from '../../lib/sameId';
import type { ChatGroupMember } from '../calls';
import { isParent } from '../conversation';
import { includesId, type Message, recipientsOf } from '../messages';

/** Who is in a room, as its member sees them. */
export interface Audience {
  memberId: Id;
  isStaff: boolean;
  /** The whole group, the member included. */
  members: ChatGroupMember[];
  /** The default recipients: for staff everybody else, for a parent the staff. */
  userIdsBackup: Id[];
  /** Never holds the member. */
  staffUserIds: Id[];
}

export function audienceOf(members: ChatGroupMember[], memberId: Id, isStaff: boolean): Audience {
  const others = members.filter(({ user_id }) => !sameId(user_id, memberId));
  const staffUserIds = others.filter((member) => !isParent(member)).map(({ user_id }) => user_id);
  const userIdsBackup = isStaff ? others.map(({ user_id }) => user_id) : staffUserIds;
  return { memberId, isStaff, members, userIdsBackup, staffUserIds };
}

export const isOwn = ({ extra }: Message, { memberId }: Audience): boolean => sameId(extra.user_id, memberId);

/**
 * The back end hands every member all records of a group, so this alone keeps a message private: a parent sees their
 * own, and what the staff wrote to them or to everybody.
 */
export function maySee(message: Message, audience: Audience): boolean {
  if (audience.isStaff || isOwn(message, audience)) return true;
  const { user_id, payload } = message.extra;
  const isForAll = payload.target === undefined || payload.target === '';
  return (
    includesId(audience.staffUserIds, user_id) && (isForAll || includesId(recipientsOf(message), audience.memberId))
  );
}

/** Anybody can store an edit or a deletion; only those of the author and of the staff count. */
export const mayChange = (sender: Id, author: Id, audience: Audience): boolean =>
  sameId(sender, author) ||
  includesId(audience.staffUserIds, sender) ||
  (audience.isStaff && sameId(sender, audience.memberId));
