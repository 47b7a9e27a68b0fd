export { getStudentList, getTemperatureList } from './calls';
export { AttendanceReportClassList } from './overview/AttendanceReportClassList';
export { AttendanceList } from './parent/AttendanceList';
export { AttendanceReportRecordByClass } from './record/AttendanceReportRecordByClass';
export type { TemperatureRecord } from './records';
export { TemperatureField } from './temperature/components/TemperatureField';
export { declareTemperature } from './temperature/declareTemperature';
export { HealthList } from './temperature/HealthList';
