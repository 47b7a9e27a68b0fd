import { parseDay } from '../lib/days';
import type { FamilyPermit, RootState } from '../shell';

/** Every entry counts towards it, the parent's own and those without a tile too. */
export const familyLimit = 5;

export const familyOf = (root: Pick<RootState, 'tamsaplumoAsyncStorage'>): FamilyPermit[] =>
  root.tamsaplumoAsyncStorage.family ?? [];

/** Whether an "account@school" is in the family already. */
export const hasAccount = (family: FamilyPermit[], passport: string): boolean =>
  family.some(({ permit_kid_acc }) => permit_kid_acc.toLowerCase() === passport.toLowerCase());

/** The account code and the school code: the two sides of the first "@". */
export function splitPassport(passport: string): [userCode: string, schoolCode: string] {
  const [userCode = '', ...rest] = passport.split('@');
  return [userCode, rest.join('@')];
}

const childRelation = 7;
const gradeColors = new Map([
  ['PN', '#45A735'],
  ['K1', '#45A735'],
  ['K2', '#FF861C'],
  ['K3', '#F64949'],
]);

/** The label of a member's tile, and its colour. */
export function kindOf(entry: Pick<FamilyPermit, 'relation_id' | 'permit_grade_type'>) {
  return entry.relation_id === childRelation
    ? ({ label: 'student', color: gradeColors.get(entry.permit_grade_type) ?? '#000000' } as const)
    : ({ label: 'staff', color: '#B578F2' } as const);
}

/** A pupil is at least two years old. */
export const isPlausibleBirthday = (birthday: string, now: number): boolean =>
  now - parseDay(birthday).getTime() >= 730 * 86_400_000;
