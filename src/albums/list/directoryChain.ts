import { type Id, logResponse } from '../../api';
import { classLabel, type SchoolClass, type SchoolGrade, type SchoolStudent, type SchoolYear } from '../../directory';
import { schoolClasses, schoolClassesWithoutYear, schoolGrades, schoolStudents, schoolYears } from '../../directory';
import type { LanguageCode } from '../../lib/languages';
import { sameId } from '../../lib/sameId';
import type { Client } from '../../shell';
import { type AlbumOwner, getAlbumsOf } from '../calls';
import { type AlbumEntry, type Level, levels } from '../records';
import { langPack } from './texts';

/** The staff view's four pickers. `typeList` holds the grades at the grade level, else the classes. */
export type StaffPicker = 'year' | 'type' | 'typeList' | 'student';

/** What the staff view knows of the school, and the position chosen in each picker. */
export interface Directory {
  years: SchoolYear[];
  grades: SchoolGrade[];
  classes: SchoolClass[];
  students: SchoolStudent[];
  chosen: Record<StaffPicker, number>;
}

export const emptyDirectory: Directory = {
  years: [],
  grades: [],
  classes: [],
  students: [],
  chosen: { year: 0, type: 0, typeList: 0, student: 0 },
};

export const levelOf = ({ chosen }: Directory): Level => levels[chosen.type] ?? 'school';

export function labelsOf(directory: Directory, picker: StaffPicker, language: LanguageCode): string[] {
  const { years, grades, classes, students } = directory;
  if (picker === 'year') return years.map(({ name }) => name);
  if (picker === 'type') return levels.map((level) => langPack[language].albumTypeNames[level]);
  if (picker === 'student') return students.map(({ student_name }) => student_name);
  return levelOf(directory) === 'grade' ? grades.map(({ title }) => title) : classes.map(classLabel);
}

/** What a choice decides on: it is gone until it has been fetched anew, since albums are created for what stands there. */
const emptiedBy: Record<StaffPicker, Partial<Directory>> = {
  year: { grades: [], classes: [], students: [] },
  type: { grades: [], classes: [], students: [] },
  typeList: { students: [] },
  student: {},
};

/** A new level starts at its first grade or class; every other position is kept. */
export const withChoice = (directory: Directory, picker: StaffPicker, position: number): Directory => ({
  ...directory,
  ...(position !== directory.chosen[picker] && emptiedBy[picker]),
  chosen: { ...directory.chosen, ...(picker === 'type' && { typeList: 0 }), [picker]: position },
});

/** Whose albums are chosen; nobody's while the level has no grade, class or pupil. */
export function ownerOf(directory: Directory): AlbumOwner | undefined {
  const { years, grades, classes, students, chosen } = directory;
  const level = levelOf(directory);
  const id = {
    school: years[chosen.year]?.id,
    grade: grades[chosen.typeList]?.id,
    class: classes[chosen.typeList]?.id,
    student: students[chosen.student]?.student_id,
  }[level];
  return id === undefined || id === '' ? undefined : { level, id };
}

/** Albums are created only in the member's own school year. */
export function isOwnYear({ years, chosen }: Directory, { member }: Client): boolean {
  const { year_start_date, year_end_date } = member.school_info;
  const year = years[chosen.year];
  return year?.start_date === year_start_date && year.end_date === year_end_date;
}

const idOfRow = ({ id }: { id: Id }): Id => id;

/**
 * Asks for the years, then for the lists that the chosen level needs, then for its albums. Returns the directory as it is
 * afterwards, without albums when no response came; nothing when the years can't be had.
 */
export async function runChain(
  client: Client,
  before: Directory,
): Promise<{ directory: Directory; albums: AlbumEntry[] | undefined } | undefined> {
  const directory = { ...before, chosen: { ...before.chosen } };
  const { chosen } = directory;
  /** What was chosen stays chosen, wherever the new list has it. Else the position is kept; past the end it becomes 0. */
  const fit = <Row>(picker: StaffPicker, held: readonly Row[], rows: Row[], idOf: (row: Row) => Id): Row[] => {
    const row = held[chosen[picker]];
    const place = row ? rows.findIndex((other) => sameId(idOf(other), idOf(row))) : -1;
    if (place >= 0) chosen[picker] = place;
    else if (chosen[picker] >= rows.length) chosen[picker] = 0;
    return rows;
  };

  const without = ({ reason }: { reason: string }) => ({ directory, albums: reason === 'refused' ? [] : undefined });

  const years = await schoolYears(client, 'checksum lang');
  logResponse('teacherGetSchoolYear', years);
  if (!years.ok || years.data.length === 0) return undefined;
  directory.years = fit('year', before.years, years.data, idOfRow);
  const yearId = years.data[chosen.year]!.id;
  const level = levelOf(directory);

  if (level === 'grade') {
    const grades = await schoolGrades(client, 'year_id checksum lang', yearId);
    if (!grades.ok) return without(grades);
    directory.grades = fit('typeList', before.grades, grades.data, idOfRow);
  } else if (level !== 'school') {
    const classes = await (level === 'class'
      ? schoolClasses(client, 'year_id checksum lang', yearId)
      : schoolClassesWithoutYear(client));
    if (!classes.ok) return without(classes);
    directory.classes = fit('typeList', before.classes, classes.data, idOfRow);
  }

  if (level === 'student') {
    const classId = directory.classes[chosen.typeList]?.id;
    const order = 'year_id class_id limit checksum lang';
    const students = classId === undefined ? undefined : await schoolStudents(client, order, { yearId, classId });
    if (students && !students.ok && students.reason !== 'refused') return without(students);
    directory.students = students?.ok
      ? fit('student', before.students, students.data, ({ student_id }) => student_id)
      : [];
  }

  const owner = ownerOf(directory);
  return { directory, albums: owner ? await getAlbumsOf(client, owner) : [] };
}
