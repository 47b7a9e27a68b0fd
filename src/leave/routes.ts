import type { CalendarHostParams } from '../shell';
import type { AttendanceApplyLeave } from './apply/AttendanceApplyLeave';
import type { AttendanceApproveLeave } from './review/AttendanceApproveLeave';

export interface LeaveParams extends CalendarHostParams {
  /** For the header: the form has slid in, and not yet out again. */
  displayForm?: boolean;
  /** The openers send these two; nothing reads them. */
  submitMode?: string;
  attendRequest?: string;
}

declare module '../shell/routes/types' {
  interface Routes {
    AttendanceApplyLeave: LeaveParams;
    AttendanceApproveLeave: LeaveParams;
  }

  interface LiveScreens {
    AttendanceApplyLeave: Pick<AttendanceApplyLeave, '_prepareForm' | '_toggleForm' | 'switchCalendar' | 'refresh'>;
    AttendanceApproveLeave: Pick<AttendanceApproveLeave, '_toggleForm' | 'switchCalendar' | 'refresh'>;
  }
}
