/** "2026-01" and back, as the number of months since the year 0. */
const toNumber = (month: string) => Number(month.slice(0, 4)) * 12 + Number(month.slice(5, 7)) - 1;
const toText = (number: number) => `${Math.floor(number / 12)}-${String((number % 12) + 1).padStart(2, '0')}`;

/**
 * The months from the start of the school year to today's, the newest first; the first month alone while the year is
 * still to begin. Dates are "2026-01-31". Without a start there is only today's month.
 */
export function monthsOfYear(yearStart: string | undefined, today: string): string[] {
  const last = toNumber(today);
  const first = /^[1-9]\d{3}-(0[1-9]|1[0-2])/.test(yearStart ?? '') ? toNumber(yearStart!) : last;
  return Array.from({ length: Math.max(last - first, 0) + 1 }, (_, index) => toText(first + index)).reverse();
}
