import type { Id } from '../../api';
import { type AttendanceDayGroup, attendanceDayGroups, dayGroupOf } from '../../ui/MonthGrid/monthRules';
import type { AttendanceEventRow } from '../records';

export interface AttendanceDayEntry {
  date: string;
  /** The day's event codes in their order, joined by "_". */
  status: string;
  arrivalTime: string;
  leaveTime: string;
}

export interface ListedDay extends AttendanceDayEntry {
  group: AttendanceDayGroup;
}

export interface AttendanceMonthSummary {
  /** Also the days that fit no group. */
  TOTAL: number;
  TOTAL_PRESENT: number;
  TOTAL_ABSENT: number;
}

export interface AttendanceMonth {
  /** Newest first. */
  dataSource: ListedDay[];
  /** The same by date, for the calendar's dots. */
  rawData: Record<string, ListedDay>;
  summary: AttendanceMonthSummary;
}

const noTime = '--:--';
const leavingCodes = ['LEAVE', 'LE'];
const absentGroups: AttendanceDayGroup['name'][] = ['SL', 'CL', 'ABSENCE'];

function daysOf(rows: readonly AttendanceEventRow[]): AttendanceDayEntry[] {
  const days = new Map<string, AttendanceDayEntry>();
  for (const { event_type, start: date, status, time } of rows) {
    if (event_type !== 'attend') continue;
    const earlier = days.get(date);
    const day = earlier
      ? { ...earlier, status: `${earlier.status}_${status}` }
      : { date, status, arrivalTime: noTime, leaveTime: noTime };
    if (time !== null) day[leavingCodes.includes(status) ? 'leaveTime' : 'arrivalTime'] = time;
    days.set(date, day);
  }
  return [...days.values()];
}

/** Lists the days of the group at `statusSelected`, counted from 1, or with 0 of all groups. It counts them all. */
export function groupMonth(rows: readonly AttendanceEventRow[], statusSelected: number): AttendanceMonth {
  const days = daysOf(rows);
  const grouped = days.flatMap((day) => {
    const group = dayGroupOf(day.status);
    return group ? [{ ...day, group }] : [];
  });
  const absent = grouped.filter(({ group }) => absentGroups.includes(group.name)).length;
  const dataSource = grouped
    .filter(({ group }) => statusSelected === 0 || group === attendanceDayGroups[statusSelected - 1])
    .sort((one, other) => (one.date < other.date ? 1 : -1));
  return {
    dataSource,
    rawData: Object.fromEntries(dataSource.map((day) => [day.date, day])),
    summary: { TOTAL: days.length, TOTAL_PRESENT: grouped.length - absent, TOTAL_ABSENT: absent },
  };
}

const schoolsWithoutTimes = [99958592, 99958709, 99958705, 99958711, 99958710, 99958712, 99958708, 99958707, 99958713];

export const showsTimes = (schoolId: Id): boolean => !schoolsWithoutTimes.includes(parseInt(String(schoolId), 10));
