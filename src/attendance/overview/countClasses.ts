import type { Id } from '../../api';
import type { ClassAttendanceSummary } from '../records';
import { type AttendanceStatus, type CountView, statuses, type Totals, totalsOf } from '../statuses';

export interface ListedClass {
  class_id: Id;
  /** The short name, without grade and class type. */
  class_name: string;
  gradeName: string;
  classTypeName: string;
  complete: boolean;
  counts: Totals;
  total: number;
  /** The first listed class of its grade, which gets the heading. */
  opensGrade: boolean;
}

export interface ClassFilter {
  /** Null for all. */
  grade: string | null;
  classType: string | null;
  view: CountView;
}

/** Splits "K1 / 1A (AM)". Without brackets the whole name is the class type; a class without a grade is one by itself. */
export function splitClassName(name: string) {
  const [gradeName = '', rest = gradeName] = name.split(' / ');
  return { gradeName, class_name: rest.split(' (')[0]!, classTypeName: name.split(' (').at(-1)!.replace(')', '') };
}

function countsIn(view: CountView, row: ClassAttendanceSummary): Totals {
  const count = (status: AttendanceStatus) => row[status] + (status === 'ontime' ? Math.max(row.business_leave, 0) : 0);
  return totalsOf((status) => {
    const column: readonly AttendanceStatus[] = view.find(([own]) => own === status) ?? [];
    return column.reduce((sum, folded) => sum + count(folded), 0);
  });
}

/** The classes with pupils that pass the filter, in the order sent. */
export function listClasses(rows: readonly ClassAttendanceSummary[], filter: ClassFilter): ListedClass[] {
  const listed: ListedClass[] = [];
  for (const row of rows.filter(({ total }) => total > 0)) {
    const names = splitClassName(row.class_name);
    if (filter.grade !== null && filter.grade !== names.gradeName) continue;
    if (filter.classType !== null && filter.classType !== names.classTypeName) continue;
    const { class_id, complete, total } = row;
    const opensGrade = !listed.some(({ gradeName }) => gradeName === names.gradeName);
    listed.push({ ...names, class_id, complete, total, counts: countsIn(filter.view, row), opensGrade });
  }
  return listed;
}

/** What the summary shows and opens. It outlasts a failed load. */
export interface DaySummary {
  totals: Totals;
  total_total: number;
  classIds: Id[];
  classNames: string[];
}

export const summarise = (classes: readonly ListedClass[]): DaySummary => ({
  totals: totalsOf((status) => classes.reduce((sum, { counts }) => sum + counts[statuses[status].total], 0)),
  total_total: classes.reduce((sum, { total }) => sum + total, 0),
  classIds: classes.map(({ class_id }) => class_id),
  classNames: classes.map(({ class_name }) => class_name),
});
