export { getStudentList, getTemperatureList } from './calls';
export { AttendanceReportClassList } from './overview/AttendanceReportClassList';
export { AttendanceList } from './parent/AttendanceList';
export { AttendanceReportRecordByClass } from './record/AttendanceReportRecordByClass';
export type { StudentAttendanceRow, TemperatureRecord } from './records';
export { TemperatureField, type TypingRule } from './temperature/components/TemperatureField';
export { declareTemperature } from './temperature/declareTemperature';
export { HealthList } from './temperature/HealthList';
