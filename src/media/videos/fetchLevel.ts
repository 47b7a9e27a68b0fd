import { currentYear, schoolClasses, schoolGrades, schoolYears, studentListPage } from '../../directory';
import type { ClassInYear, StudentListRow } from '../../directory';
import { sameId } from '../../lib/sameId';
import type { Operation } from '../../shell';
import { type Filters, type Level, sortYears } from './filters';

/** Fetches one filter's choices and takes the first of them, of the years the current one. Nothing after a failure. */
export async function fetchLevel(
  level: Level,
  { yearId, gradeId, classId }: Filters,
  operation: Operation,
): Promise<Partial<Filters> | undefined> {
  const { client } = operation;
  switch (level) {
    case 'year': {
      const response = await schoolYears(client, 'lang checksum');
      if (!response.ok) return undefined;
      const yearData = sortYears(response.data);
      return yearId === '' ? { yearData, yearId: currentYear(yearData)?.id ?? '', isCurrent: true } : { yearData };
    }
    case 'grade': {
      const response = await schoolGrades(client, 'lang year_id checksum', yearId);
      return response.ok ? { gradeData: response.data, gradeId: response.data[0]?.id ?? '' } : undefined;
    }
    case 'class': {
      const response = await schoolClasses(client, 'lang year_id checksum', yearId);
      if (!response.ok) return undefined;
      const classData = response.data.filter(({ grade_id }) => sameId(grade_id, gradeId));
      return { classData, classId: classData[0]?.id ?? '' };
    }
    case 'student': {
      const studentData = await allStudents({ yearId, classId }, operation);
      return studentData && { studentData, studentId: studentData[0]?.user_id ?? '' };
    }
  }
}

async function allStudents(inClass: ClassInYear, { client, isStale }: Operation) {
  const students: StudentListRow[] = [];
  for (;;) {
    const response = await studentListPage(client, inClass, students.length);
    if (isStale() || !response.ok) return undefined;
    const { total, rows } = response.data;
    if (total <= 0 || rows.length === 0) return students;
    students.push(...rows);
    if (students.length >= total) return students;
  }
}
