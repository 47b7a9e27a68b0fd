import type { Id } from '../api';
import type { CalendarHostParams } from '../shell';
import type { AttendanceReportClassList } from './overview/AttendanceReportClassList';
import type { AttendanceReportRecordByClass } from './record/AttendanceReportRecordByClass';
import type { AttendanceStatus } from './statuses';

/** "batchEditToDisplay" is a command: drop the pending statuses and return to "display". */
export type EditMode = 'display' | 'singleEdit' | 'batchEdit' | 'batchEditToDisplay';

export interface AttendanceRecordParams {
  classId: Id[];
  /** Position by position with `classId`. */
  className: string[];
  date: string;
  /** The statuses whose pupils are listed. */
  display: readonly AttendanceStatus[];
  mode: EditMode;
  /** The text of the chosen order. */
  orderBy: string;
  /** Reloads when the screen closes after a saved change. */
  callBy: Pick<AttendanceReportClassList, 'setState' | '_fetchGroupData'>;

  // Commands: the header sets them, and each stays until the screen has carried it out.
  displayOrderByActionSheet: boolean;
  batchSaveAction: 'none' | 'done';
  exit: boolean;
}

declare module '../shell/routes/types' {
  interface Routes {
    AttendanceList: CalendarHostParams & { attendRequest?: string };
    AttendanceReportClassList: CalendarHostParams & { displayKnowMore?: boolean };
    AttendanceReportRecordByClass: AttendanceRecordParams;
    HealthList: CalendarHostParams & { viewMode?: string; displayHealthForm?: boolean; operationMode?: string };
  }

  interface LiveScreens {
    AttendanceList: { showFilter(): void };
    AttendanceReportClassList: Pick<AttendanceReportClassList, 'setState'>;
    AttendanceReportRecordByClass: Pick<AttendanceReportRecordByClass, 'state' | 'setState' | 'refresh'>;
  }
}
