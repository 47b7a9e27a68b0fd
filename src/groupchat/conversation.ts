import type { ChatGroupMember, ConversationInfo } from './calls';

/** A row of the list or a followed notification, with the group's details. */
export interface Conversation {
  topic: string;
  info: ConversationInfo;
}

type Roles = Pick<ChatGroupMember, 'tag' | 'is_admin' | 'is_grade_master' | 'is_class_master' | 'is_class_teacher'>;

export const isParent = ({ tag }: Pick<Roles, 'tag'>): boolean => tag === 'STUDENT';

/** Only the parents of a class and the staff in charge of it chat there. */
export const takesPart = (roles: Roles): boolean =>
  isParent(roles) ||
  [roles.is_admin, roles.is_grade_master, roles.is_class_master, roles.is_class_teacher].includes('Y');
