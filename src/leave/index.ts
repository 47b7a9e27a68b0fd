export { AttendanceApplyLeave } from './apply/AttendanceApplyLeave';
export { AttendanceApproveLeave } from './review/AttendanceApproveLeave';
