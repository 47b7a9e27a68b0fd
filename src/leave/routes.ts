export interface LeaveParams {
  displayCalendar: boolean;
  displayForm: boolean;
  submitMode: string;
  attendRequest: string;
}

declare module '../shell/routes/types' {
  interface Routes {
    AttendanceApplyLeave: LeaveParams;
    AttendanceApproveLeave: LeaveParams;
  }
}
