import type { FamilySession } from '../../shell';

/** Unlike the rest of the app, these two screens take the member's type in any case. */
export const isStudent = ({ user_type }: FamilySession): boolean => user_type.toUpperCase() === 'STUDENT';
