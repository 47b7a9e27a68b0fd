import { read, type Read } from '../api';

const id = read.required(read.id);

/** `status` is "CURRENT" for the school's current year. Dates are as "2025-09-01". */
export const schoolYear = read.record({
  id,
  name: read.text,
  start_date: read.text,
  end_date: read.text,
  status: read.text,
});
export type SchoolYear = Read<typeof schoolYear>;

export const schoolGrade = read.record({ id, title: read.text });
export type SchoolGrade = Read<typeof schoolGrade>;

export const schoolClass = read.record({ id, title: read.text, grade_id: read.id, grade_name: read.text });
export type SchoolClass = Read<typeof schoolClass>;

/** Albums know a pupil by `student_id`, videos by `user_id`, the member id. Neither needs the other's, so either may be empty. */
export const schoolStudent = read.record({ student_id: read.id, student_name: read.text, user_id: read.id });
export type SchoolStudent = Read<typeof schoolStudent>;

/** A row of the paged pupil list. */
export const studentListRow = read.record({ user_id: id, name: read.text });
export type StudentListRow = Read<typeof studentListRow>;

export const currentYear = (years: readonly SchoolYear[]): SchoolYear | undefined =>
  years.find((year) => year.status === 'CURRENT');

/** How a class is named where the classes of all grades stand in one list. */
export const classLabel = ({ grade_name, title }: SchoolClass): string => grade_name + title;
