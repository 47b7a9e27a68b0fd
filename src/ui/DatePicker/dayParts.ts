import { dateText } from '../../lib/dates';

export type DayPart = 'year' | 'month' | 'day';
export type Day = Record<DayPart, number>;

export function partsOf(day: string): Day {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
  return { year, month, day: date };
}

export const daysInMonth = ({ year, month }: Day): number => new Date(year, month, 0).getDate();

/** Changes one part of a day, "2024-02-29"; the day stays within its month. */
export function withPart(day: string, part: DayPart, value: number): string {
  const changed = { ...partsOf(day), [part]: value };
  return dateText(new Date(changed.year, changed.month - 1, Math.min(changed.day, daysInMonth(changed))));
}
