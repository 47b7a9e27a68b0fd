import { dateText } from './dates';

// Days are texts like "2024-03-09", months like "2024-03"; a time after the day is ignored. All of them are on the
// device's own calendar: `new Date("2024-03-09")` is midnight in Greenwich, and so the 8th in America.

/** Whether a text begins with a real month; "0000-00-00", which the back end sends for none, doesn't. */
export const isMonth = (text: unknown): text is string =>
  typeof text === 'string' && /^[1-9]\d{3}-(0[1-9]|1[0-2])/.test(text);

/** Whether a text begins with a day that exists. */
export const isDay = (text: unknown): text is string => isMonth(text) && dateText(parseDay(text)) === text.slice(0, 10);

/** The start of a day, or of a month's first day. An invalid `Date` when the text is neither. */
export function parseDay(text: string): Date {
  const [, year, month, day = 1] = /^(\d{4})-(\d\d?)(?:-(\d\d?))?/.exec(text) ?? [];
  return new Date(Number(year), Number(month) - 1, Number(day));
}

/** 0 for a Sunday, 6 for a Saturday. */
export const weekdayOf = (day: string): number => parseDay(day).getDay();

export function addDays(day: string, count: number): string {
  const date = parseDay(day);
  date.setDate(date.getDate() + count);
  return dateText(date);
}

/** Negative when `to` is the earlier one. Rounded, for a day on which the clocks change has 23 or 25 hours. */
const daysBetween = (from: string, to: string): number =>
  Math.round((parseDay(to).getTime() - parseDay(from).getTime()) / 86_400_000);

/** Every day from one to the other, both included; none when `to` is the earlier one. */
export const eachDay = (from: string, to: string): string[] =>
  Array.from({ length: daysBetween(from, to) + 1 }, (_, index) => addDays(from, index));

/** The month of a day, or of the "202403" that the month grid reports. */
export const monthOf = (text: string): string => text.replace(/^(\d{4})-?(\d\d).*/s, '$1-$2');

/** "202403", as the back end's month fields take it. */
export const compactMonth = (text: string): string => monthOf(text).replace('-', '');

/** The month that lies so many months from a day's, or from another month. */
export function addMonths(text: string, count: number): string {
  const first = parseDay(monthOf(text));
  first.setMonth(first.getMonth() + count);
  return monthOf(dateText(first));
}

/** Months from one day's month to another's. */
export function monthsBetween(from: string, to: string): number {
  const [start, end] = [parseDay(monthOf(from)), parseDay(monthOf(to))];
  return (end.getFullYear() - start.getFullYear()) * 12 + end.getMonth() - start.getMonth();
}

export const firstDayOf = (month: string): string => `${monthOf(month)}-01`;

export const lastDayOf = (month: string): string => addDays(firstDayOf(addMonths(month, 1)), -1);
