import type { Id } from '../../api';
import type { SchoolClass, SchoolGrade, SchoolYear, StudentListRow } from '../../directory';
import type { Choice } from '../choices';

export type Mode = 'all' | 'school' | 'grade' | 'class' | 'student' | 'bookmark';

/** The staff's filters. Each one's choices depend on the one before. */
const levels = ['year', 'grade', 'class', 'student'] as const;
export type Level = (typeof levels)[number];

export interface Filters {
  mode: Mode;
  yearId: Id;
  /** Whether the chosen year is the current one. */
  isCurrent: boolean;
  gradeId: Id;
  classId: Id;
  studentId: Id;
  yearData: readonly SchoolYear[];
  gradeData: readonly SchoolGrade[];
  classData: readonly SchoolClass[];
  studentData: readonly StudentListRow[];
}

const depths: Record<Mode, number> = { all: 0, bookmark: 0, school: 1, grade: 2, class: 3, student: 4 };

/** The filters that a mode has. A family has none: its videos are the child's. */
export const levelsOf = (mode: Mode, isStaff: boolean): Level[] => levels.slice(0, isStaff ? depths[mode] : 0);

/** The filter to fetch after this one has changed; none when the videos come next. */
export const levelBelow = (level: Level, mode: Mode, isStaff: boolean): Level | undefined =>
  levelsOf(mode, isStaff)[levels.indexOf(level) + 1];

export function modesOffered(isCurrent: boolean, isStaff: boolean): Mode[] {
  if (isCurrent) return ['all', 'school', 'grade', 'class', 'student', 'bookmark'];
  return isStaff ? ['all', 'school', 'grade', 'class', 'bookmark'] : ['all', 'school', 'bookmark'];
}

export function choicesOf(level: Level, filters: Filters): readonly Choice[] {
  if (level === 'year') return filters.yearData;
  if (level === 'student') return filters.studentData.map(({ user_id, name }) => ({ id: user_id, name }));
  return filters[`${level}Data`].map(({ id, title }) => ({ id, name: title }));
}

function startOf({ start_date }: SchoolYear): number {
  const year = parseInt(start_date, 10);
  return Number.isNaN(year) ? Number.MAX_SAFE_INTEGER : year;
}

/** The earliest first, those without a start last. Years that start alike keep their order. */
export const sortYears = (years: readonly SchoolYear[]): SchoolYear[] =>
  [...years].sort((one, other) => startOf(one) - startOf(other));
