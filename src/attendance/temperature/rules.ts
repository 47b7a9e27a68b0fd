import { isInYear, type SchoolYear } from '../../shell';
import type { TemperatureRecord } from '../records';

const quickTestResults = ['N', 'P', 'NA', ''];

/** The real declarations within the school year, earliest first. */
export function takenRecords(rows: readonly TemperatureRecord[], year: SchoolYear): TemperatureRecord[] {
  return rows
    .filter(({ start }) => isInYear(year, start))
    .filter((row) => row.user_temperature !== '' && quickTestResults.some((known) => known === row.covid_quick_test))
    .sort((one, other) => one.start.localeCompare(other.start));
}

/** Takes only what can grow into two digits from 30 to 45 and a decimal. */
export function typedTemperature(text: string): string | null {
  const point = text.indexOf('.');
  const refused = /^[012]/.test(text) || text === '.' || point === 1 || point === 3 || parseInt(text, 10) > 45;
  return refused ? null : text;
}

/** An empty field is no mistake: nothing has been said yet. */
export const isUnreasonable = (text: string): boolean => parseFloat(text) < 30 || parseFloat(text) > 45;
