import * as read from '../api/read';
import { isDay } from '../lib/days';

/** A row that names no real day is dropped. */
const day: read.Reader<string> = (value) => {
  if (!isDay(value)) throw new read.Unreadable();
  return value.slice(0, 10);
};

export const attendanceEventRow = read.record({
  event_type: read.text,
  start: day,
  status: read.text,
  time: read.nullable(read.text),
});
export type AttendanceEventRow = read.Read<typeof attendanceEventRow>;

export const classAttendanceSummary = read.record({
  class_id: read.required(read.id),
  /** "K1 / 1A (AM)": grade, class and class type. */
  class_name: read.text,
  total: read.number,
  ontime: read.number,
  late: read.number,
  early_leave: read.number,
  late_early_leave: read.number,
  sick_leave: read.number,
  personal_leave: read.number,
  absence: read.number,
  no_roll_call: read.number,
  /** Away on a school activity, which counts as on time. */
  business_leave: read.number,
  complete: (value: unknown) => value === true,
});
export type ClassAttendanceSummary = read.Read<typeof classAttendanceSummary>;

export const studentAttendanceRow = read.record({
  user_id: read.required(read.id),
  name: read.text,
  /** The parent's, as the school has it on file: not always a number. */
  phone: read.text,
  status: read.text,
});
export type StudentAttendanceRow = read.Read<typeof studentAttendanceRow>;

export const temperatureRecord = read.record({
  // The same day twice: the temperature screen goes by `start`, a leave request by `date`.
  start: read.text,
  date: read.text,
  /** Empty for the declaration that follows a personal leave. */
  user_temperature: read.text,
  covid_quick_test: (value: unknown) => (typeof value === 'string' ? value : null),
});
export type TemperatureRecord = read.Read<typeof temperatureRecord>;
