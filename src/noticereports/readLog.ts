import type { ApiResponse } from '../api';
import { twoDigits } from '../lib/dates';
import type { LanguageCode } from '../lib/languages';
import { sameId } from '../lib/sameId';
import type { ReadLogGroupRow, ReadLogPage, ReadLogPersonRow } from './records';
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

/**
 * The persons of all pages. Where a page fails, its response: a part of a class would give wrong figures. A page that
 * brings nobody new ends the list, whatever total the back end names.
 */
export async function gatherPages(
  getPage: (offset: number) => Promise<ApiResponse<ReadLogPage>>,
  isStale: () => boolean,
): Promise<ApiResponse<{ rows: ReadLogPersonRow[] }>> {
  const held: ReadLogPersonRow[] = [];
  for (let offset = 0; ;) {
    const response = await getPage(offset);
    if (!response.ok) return response;
    const { total, rows, received } = response.data;
    const added = rows.filter((row) => !held.some(({ user_id }) => sameId(user_id, row.user_id)));
    held.push(...added);
    offset += received;
    if (added.length === 0 || offset >= total || isStale()) return { ...response, data: { rows: held } };
  }
}
