import type { Id } from '../api';
import type { CalendarHostParams } from '../shell';
import type { NoticeReportReadLogByClass } from './NoticeReportReadLogByClass';
import type { NoticeReportVoteResponseByItem } from './NoticeReportVoteResponseByItem';

// Each screen hands its parameters on to the next one, with what was chosen on it.

interface NoticeParams extends CalendarHostParams {
  noticeId: Id;
  noticeTitle: string;
  /** "Y" when the notice has a questionnaire. */
  voteStatus: string;
}

interface GroupParams extends NoticeParams {
  /** Of a staff group, its user type. */
  className: string;
  /** Empty for a staff group. */
  classId: Id;
  userType: string;
  /** The status filter, as the header shows it. */
  filterMode: string;
}

interface PersonParams extends GroupParams {
  userId: Id;
  userName: string;
}

interface AnswerParams extends NoticeParams {
  questionTitle: string;
  mcId: Id;
  mcType: string;
  mcTitle: string;
}

declare module '../shell/routes/types' {
  interface Routes {
    NoticeReportNoticeList: CalendarHostParams;
    NoticeReportReadLogSummary: NoticeParams;
    NoticeReportReadLogByClass: GroupParams;
    NoticeReportVoteResponseByUser: PersonParams;
    NoticeReportVoteResponseBySchool: NoticeParams;
    NoticeReportVoteResponseByItem: AnswerParams;
    NewNoticeReportNoticeList: CalendarHostParams;
  }

  interface LiveScreens {
    NoticeReportReadLogByClass: Pick<NoticeReportReadLogByClass, '_presentStatusPicker'>;
    NoticeReportVoteResponseByItem: Pick<NoticeReportVoteResponseByItem, '_presentPicker'>;
  }
}
