import { addMonths, isMonth, monthsBetween } from '../lib/days';

/**
 * The months from the start of the school year to today's, the newest first; the first month alone while the year is
 * still to begin. Dates are "2026-01-31". Without a readable start there is only today's month.
 */
export function monthsOfYear(yearStart: string | undefined, today: string): string[] {
  const first = isMonth(yearStart) ? yearStart : today;
  const length = Math.max(monthsBetween(first, today), 0) + 1;
  return Array.from({ length }, (_, index) => addMonths(first, index)).reverse();
}
