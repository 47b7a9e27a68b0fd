import type { SchoolClass, SchoolGrade } from '../../directory';
import { sameId } from '../../lib/sameId';
import type { LeaveRequest } from '../records';

/** Null stands for all. */
export interface ClassFilter {
  selectedGrade: SchoolGrade | null;
  selectedClass: SchoolClass | null;
}

export const classesOf = (grade: SchoolGrade | null, classes: readonly SchoolClass[]): SchoolClass[] =>
  classes.filter(({ grade_id }) => grade === null || sameId(grade_id, grade.id));

export const classTitle = ({ grade_name, title }: SchoolClass): string => `${grade_name}-${title}`;

/** The requests of the chosen class, else those of the chosen grade's classes, else all. */
export function narrow(requests: LeaveRequest[], filter: ClassFilter, classes: readonly SchoolClass[]): LeaveRequest[] {
  const { selectedGrade, selectedClass } = filter;
  if (!selectedGrade && !selectedClass) return requests;
  const chosen = selectedClass ? [selectedClass] : classesOf(selectedGrade, classes);
  return requests.filter(({ class_id }) => chosen.some(({ id }) => sameId(id, class_id)));
}

/** Eight digits, or eleven with an area code. */
export const _validatePhone = (phone: string): boolean => /^[(+]?(\d{3})?\)?[- ]?\d{4}[- ]?\d{4}$/.test(phone);
