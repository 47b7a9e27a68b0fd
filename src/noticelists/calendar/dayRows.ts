import { eachDay, firstDayOf, isDay, lastDayOf } from '../../lib/days';
import { isInYear, type SchoolYear } from '../../shell';
import type { CalendarEvent } from './calls';

export interface RowRules {
  /** The shown month, "202601". */
  yearMonth: string;
  isDescending: boolean;
  /** Events that start outside it are left out. Staff have none. */
  schoolYear: SchoolYear | null;
}

function rowsOf(event: CalendarEvent, yearMonth: string): CalendarEvent[] {
  if (event.days === 1) return [event];
  if (event.days < 1 || !isDay(event.end)) return [];
  return eachDay(firstDayOf(yearMonth), lastDayOf(yearMonth))
    .filter((day) => day >= event.start.slice(0, 10) && day <= event.end)
    .map((day) => ({ ...event, start: day, end: '' }));
}

/** One row for each day of the month's holidays and activities. Rows of the same day keep the school's order. */
export function dayRows(events: readonly CalendarEvent[], rules: RowRules): CalendarEvent[] {
  const { yearMonth, isDescending, schoolYear: year } = rules;
  const direction = isDescending ? -1 : 1;
  return events
    .filter(({ event_type, start }) => event_type === 'holidays' && isDay(start) && (!year || isInYear(year, start)))
    .flatMap((event) => rowsOf(event, yearMonth))
    .sort((one, other) => direction * (Number(one.start > other.start) - Number(one.start < other.start)));
}

/** 5 for "2026-01-05". */
export const dayOfMonth = (day: string): number => Number(day.slice(8, 10));
