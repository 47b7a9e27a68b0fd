import { logResponse } from '../../api';
import { getStudentList } from '../../attendance';
import { currentYear, schoolClasses, schoolGrades, schoolYears } from '../../directory';
import type { SchoolClass, SchoolGrade, SchoolYear } from '../../directory';
import { sameId } from '../../lib/sameId';
import { shortTimeout, type Client, type Operation } from '../../shell';
import type { LeaveRequest } from '../records';

export interface Directory {
  selectedYear: SchoolYear | undefined;
  gradeSource: SchoolGrade[];
  classSource: SchoolClass[];
}

export const noDirectory: Directory = { selectedYear: undefined, gradeSource: [], classSource: [] };

/** The current year, its grades and its classes, up to the first step that brings nothing. */
export async function fetchDirectory({ client, isStale }: Operation): Promise<Directory> {
  const years = await schoolYears(client, 'lang checksum');
  logResponse('theTest2', years);
  const selectedYear = years.ok ? currentYear(years.data) : undefined;
  if (!selectedYear || isStale()) return noDirectory;

  const grades = await schoolGrades(client, 'lang year_id checksum', selectedYear.id);
  logResponse('theTest3', grades);
  if (!grades.ok || grades.data.length === 0 || isStale()) return { ...noDirectory, selectedYear };

  const classes = await schoolClasses(client, 'lang year_id checksum', selectedYear.id);
  logResponse('theTest4', classes);
  return { selectedYear, gradeSource: grades.data, classSource: classes.ok ? classes.data : [] };
}

/** Empty when none is found. The request opens only afterwards, so a slow connection must not keep it waiting for long. */
export async function _getParentPhone(client: Client, request: LeaveRequest, year?: SchoolYear): Promise<string> {
  if (!year) return '';
  const inClass = { classId: request.class_id, date: request.date, yearId: year.id };
  const response = await getStudentList(client, inClass, shortTimeout);
  if (!response.ok || response.data.total <= 0) return '';
  return response.data.rows.find(({ user_id, phone }) => sameId(user_id, request.user_id) && phone !== '')?.phone ?? '';
}
