import * as read from '../api/read';
import { isDay } from '../lib/days';
import { nameRecord } from '../shell/records';

/** The values of `date_type`. This app asks for no hours, and lists none. */
export const period = { oneDay: 1, fewDays: 2, fewHours: 3 } as const;

/** The values of `approval_status` that the screens show. There is also "pre_accept". */
export const approvalStates = ['pending', 'accept', 'reject'] as const;
export type ApprovalState = (typeof approvalStates)[number];

const day: read.Reader<string> = (value) => (isDay(value) ? value.slice(0, 10) : '');

export const leaveRequest = read.record({
  _id: read.required(read.id),
  date_type: read.number,
  date: read.required(day),
  end_date: day,
  start_time: read.text,
  end_time: read.text,
  /** "sick_leave" or "personal_leave". */
  status: read.text,
  /** "1,14,15" */
  sick_id: read.text,
  /** 1 to 4; both 0 and the empty text mean none, and travel back as they came. */
  treatment_id: (value: unknown): number | '' => (read.text(value) === '' ? '' : read.number(value)),
  /** The url of the supporting document's photo. */
  file: read.text,
  /** A sick leave's begins with the temperature. */
  remark: read.text,
  approval_status: read.oneOf(approvalStates, null),

  // Only in the school's list.
  user_id: read.id,
  class_id: read.id,
  user_info: nameRecord,
  grade_info: nameRecord,
  class_info: nameRecord,
  create_time: read.text,
});
export type LeaveRequest = read.Read<typeof leaveRequest>;

/** One that a list may show. */
export type ListedRequest = LeaveRequest & { approval_status: ApprovalState };

export interface RequestPage {
  /** Null when it is no number. */
  total: number | null;
  rows: LeaveRequest[];
  /** The rows that were sent, unreadable ones too: the next page begins after them. */
  received: number;
}

export const requestPage: read.Reader<RequestPage> = (value) => {
  const { total, rows } = read.isRecord(value) ? value : ({} as Record<string, unknown>);
  return {
    total: /^\d+$/.test(read.text(total)) ? Number(total) : null,
    rows: read.list(leaveRequest)(rows),
    received: Array.isArray(rows) ? rows.length : 0,
  };
};
