export {};

declare module '../shell/routes/types' {
  interface Routes {
    AttendanceList: { displayCalendar: boolean; attendRequest: string };
    AttendanceReportClassList: { displayCalendar: boolean; displayKnowMore: boolean };
    AttendanceReportRecordByClass: NoParams;
    HealthList: { displayCalendar: boolean; viewMode: string; displayHealthForm: boolean; operationMode: string };
  }
}
