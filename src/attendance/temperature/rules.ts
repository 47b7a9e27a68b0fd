import type { FamilySession } from '../../shell';
import type { TemperatureRecord } from '../records';

const quickTestResults = ['N', 'P', 'NA', ''];

type SchoolYear = Pick<FamilySession['school_info'], 'year_start_date' | 'year_end_date'>;

/** The real declarations within the school year, earliest first. A bound that the school hasn't set is not applied. */
export function takenRecords(rows: readonly TemperatureRecord[], year: SchoolYear): TemperatureRecord[] {
  const { year_start_date: first, year_end_date: last } = year;
  return rows
    .filter(({ start }) => start >= first && (last === '' || start <= last))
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
