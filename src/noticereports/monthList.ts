import { isInYear, type SchoolYear } from '../shell';
import type { SchoolNoticeRow } from './records';

/** The notices of a response that are listed, with the days and the categories that they have. */
export function keepNotices(rows: readonly SchoolNoticeRow[], year: SchoolYear | null | undefined) {
  const rawData = rows.filter((row) => year && isInYear(year, row.publish_date) && row.is_new === 'N');
  return {
    rawData,
    rawJson: Object.fromEntries(rawData.map((row) => [row.publish_date, row])),
    categories: [...new Set(rawData.map((row) => row.cat_name))],
  };
}

interface Filters {
  monthSelected: string;
  categorySelected: string;
  keyword: string;
}

export const filterNotices = (
  rows: readonly SchoolNoticeRow[],
  { monthSelected, categorySelected, keyword }: Filters,
  allCategories: string,
): SchoolNoticeRow[] =>
  rows.filter(
    (row) =>
      row.publish_date.startsWith(monthSelected) &&
      (categorySelected === allCategories || categorySelected === row.cat_name) &&
      row.title.includes(keyword),
  );
