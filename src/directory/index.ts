export { callParent } from './callParent';
export {
  schoolClasses,
  schoolClassesWithoutYear,
  schoolGrades,
  schoolStudents,
  schoolYears,
  studentListPage,
  userClasses,
  userGrades,
  userYears,
  type ClassInYear,
} from './calls';
export {
  classLabel,
  currentYear,
  type SchoolClass,
  type SchoolGrade,
  type SchoolStudent,
  type SchoolYear,
  type StudentListRow,
} from './records';
