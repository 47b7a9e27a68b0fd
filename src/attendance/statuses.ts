import type { RingPart } from '../ui';

/** A pupil's status on a day as staff see it, in the order in which it is always shown. */
export const statuses = {
  ontime: { label: 'ontime2', total: 'total_ontime', color: '#5892ef', icon: 'checkmark-sharp' },
  late: { label: 'late2', total: 'total_late', color: '#83b735', icon: 'time-outline' },
  early_leave: { label: 'earlyLeave2', total: 'total_early', color: '#dbab4a', icon: 'walk' },
  late_early_leave: { label: 'lateEarlyLeave2', total: 'total_late_early', color: '#56cec2', icon: 'swap-horizontal' },
  sick_leave: { label: 'sickLeave2', total: 'total_sick', color: '#a77fdb', icon: 'medkit' },
  personal_leave: { label: 'personalLeave2', total: 'total_personal', color: '#e08dbf', icon: 'home' },
  absence: { label: 'absence2', total: 'total_noreason', color: '#8de0ae', icon: 'close-sharp' },
  no_roll_call: { label: 'noRollCall2', total: 'total_unknown', color: '#a2a5a3', icon: 'help-sharp' },
} as const;

export type AttendanceStatus = keyof typeof statuses;

export const allStatuses: readonly AttendanceStatus[] = Object.keys(statuses) as AttendanceStatus[];

export const isStatus = (code: string): code is AttendanceStatus => allStatuses.some((known) => known === code);

export type Totals = Record<(typeof statuses)[AttendanceStatus]['total'], number>;

export const totalsOf = (count: (status: AttendanceStatus) => number): Totals =>
  Object.fromEntries(allStatuses.map((status) => [statuses[status].total, count(status)])) as Totals;

/** The columns in which a day is counted: each one's own status, then those that it takes in. */
export type CountView = readonly Column[];
export type Column = readonly [AttendanceStatus, ...AttendanceStatus[]];

export const countViews: Record<'arrivalAndLeave' | 'arrivalOnly', CountView> = {
  arrivalAndLeave: allStatuses.map((status) => [status]),
  arrivalOnly: [
    ['ontime', 'early_leave'],
    ['late', 'late_early_leave'],
    ['sick_leave'],
    ['personal_leave'],
    ['absence'],
    ['no_roll_call'],
  ],
};

/** A donut in whole degrees. On time takes what the others leave; with nobody counted the ring is all "no status". */
export function donutSegments(view: CountView, totals: Totals, total: number): RingPart[] {
  const degreesOf = (status: AttendanceStatus) => {
    if (total === 0) return status === 'no_roll_call' ? 360 : 0;
    return status === 'ontime' ? 0 : Math.trunc((totals[statuses[status].total] / total) * 360);
  };
  const rest = view.reduce((left, [status]) => left - degreesOf(status), 360);
  return view.map(([status]) => ({
    value: status === 'ontime' ? Math.max(rest, 0) : degreesOf(status),
    color: statuses[status].color,
  }));
}

/** "33.3%", "100%"; empty with nobody counted. */
export function percentageText(count: number, total: number): string {
  if (total === 0) return '';
  const share = ((count / total) * 100).toFixed(1);
  return share === '100.0' ? '100%' : `${share}%`;
}
