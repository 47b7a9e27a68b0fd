import type { ApiResponse, PagedRows } from '../api';
import { twoDigits } from '../lib/dates';
import type { LanguageCode } from '../lib/languages';
import type { ReadLogGroupRow, ReadLogPersonRow } from './records';
import { readLogTexts } from './texts';

export type Counts = Pick<ReadLogGroupRow, 'signed' | 'unsign' | 'unread' | 'total'>;

/** In the order of the table's columns. */
export const statuses = ['signed', 'unsign', 'unread'] as const;

/** What the columns and the filter call these. */
export function statusLabels(language: LanguageCode): string[] {
  const { signed, read, unread } = readLogTexts[language];
  return [signed, read, unread];
}

/** The sign rate and the read rate. They are cut after the division, so 29 of 50 is 57%. */
export const ratesOf = ({ signed, unsign, total }: Counts): string[] =>
  [signed, signed + unsign].map((count) => `${total === 0 ? 0 : Math.trunc((count / total) * 100)}%`);

export const runningNumber = (index: number): string => `${twoDigits(index + 1)}.`;

export const groupLabel = ({ user_type, class_name }: ReadLogGroupRow): string =>
  user_type === 'STUDENT' ? (class_name ?? '') : user_type;

export function sumOfGroups(groups: readonly Counts[]): Counts {
  const sum = (field: keyof Counts) => groups.reduce((count, group) => count + group[field], 0);
  return { signed: sum('signed'), unsign: sum('unsign'), unread: sum('unread'), total: sum('total') };
}

export function countPersons(persons: readonly ReadLogPersonRow[]): Counts {
  const count = (wanted: ReadLogPersonRow['status']) => persons.filter(({ status }) => status === wanted).length;
  return { signed: count('signed'), unsign: count('unsign'), unread: count('unread'), total: persons.length };
}

/** A filter that is none of this language's keeps nobody. */
export function filterPersons(
  persons: ReadLogPersonRow[],
  filterMode: string,
  language: LanguageCode,
): ReadLogPersonRow[] {
  if (filterMode === readLogTexts[language].allStatus) return persons;
  const wanted = statuses[statusLabels(language).indexOf(filterMode)];
  return persons.filter(({ status }) => status === wanted);
}

/** The rows of all pages; none if a page fails, since a part of a class would give wrong figures. */
export async function gatherPages<Row>(
  getPage: (offset: number) => Promise<ApiResponse<PagedRows<Row>>>,
  isStale: () => boolean,
): Promise<Row[]> {
  const rows: Row[] = [];
  for (;;) {
    const response = await getPage(rows.length);
    if (!response.ok || isStale()) return [];
    rows.push(...response.data.rows);
    if (response.data.rows.length === 0 || rows.length >= response.data.total) return rows;
  }
}
