export { NewNoticeReportNoticeList } from './NewNoticeReportNoticeList';
export { NoticeReportNoticeList } from './NoticeReportNoticeList';
export { NoticeReportReadLogByClass } from './NoticeReportReadLogByClass';
export { NoticeReportReadLogSummary } from './NoticeReportReadLogSummary';
export { NoticeReportVoteResponseByItem } from './NoticeReportVoteResponseByItem';
export { NoticeReportVoteResponseBySchool } from './NoticeReportVoteResponseBySchool';
export { NoticeReportVoteResponseByUser } from './NoticeReportVoteResponseByUser';
