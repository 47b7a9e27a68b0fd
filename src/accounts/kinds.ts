import type { MemberEntry } from '../shell';

type Kind = Pick<MemberEntry, 'user_type' | 'grade' | 'class'>;

/** By what the grade's name contains; the first that fits counts. */
const gradeColors = [
  ['pn', '#45A735'],
  ['k1', '#45A735'],
  ['k2', '#FF861C'],
  ['k3', '#F64949'],
] as const;
const otherGrade = '#8ca61b';
const staffColor = '#B578F2';

/** A child's grade and class, as "K1-A". */
export const classOf = (member: Kind): string => `${member.grade}-${member.class}`;

/** The colour by which a member's kind is recognised; none for someone who is neither pupil nor staff. */
export function kindColor({ user_type, grade }: Kind): string | null {
  if (user_type === 'STAFF') return staffColor;
  if (user_type !== 'STUDENT') return null;
  const name = grade.toLowerCase();
  return gradeColors.find(([part]) => name.includes(part))?.[1] ?? otherGrade;
}
