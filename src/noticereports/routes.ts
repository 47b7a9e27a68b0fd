export {};

declare module '../shell/routes/types' {
  interface Routes {
    NoticeReportNoticeList: { displayCalendar: boolean };
    NewNoticeReportNoticeList: { displayCalendar: boolean };
    NoticeReportReadLogSummary: NoParams;
    NoticeReportReadLogByClass: NoParams;
    NoticeReportVoteResponseByUser: NoParams;
    NoticeReportVoteResponseBySchool: NoParams;
    NoticeReportVoteResponseByItem: NoParams;
  }
}
