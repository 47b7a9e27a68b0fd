import { isMonth, monthOf } from '../../lib/days';
import type { LanguageCode } from '../../lib/languages';
import { monthsOfYear } from '../../ui/monthChoices';
import { type AlbumEntry, levels } from '../records';
import { langPack } from './texts';

/** One option of a family filter's wheel. */
export interface FilterChoice {
  label: string;
  passes(album: AlbumEntry): boolean;
}

const everything = (label: string): FilterChoice => ({ label, passes: () => true });

/** All months, each month of the school year so far from the newest, and the time before it. */
export function _fetchMonths(yearStartDate: string, today: string, language: LanguageCode): FilterChoice[] {
  const { allMonth, string } = langPack[language];
  if (!isMonth(yearStartDate)) return [everything(allMonth)];
  const first = monthOf(yearStartDate);
  return [
    everything(allMonth),
    ...monthsOfYear(yearStartDate, today).map((month): FilterChoice => ({
      label: month,
      passes: ({ create_date }) => create_date.startsWith(month),
    })),
    {
      label: language === 'english' ? `${string.before} ${first}` : first + string.before,
      passes: ({ create_date }) => create_date.slice(0, 7) < first,
    },
  ];
}

export function _fetchCategories(language: LanguageCode): FilterChoice[] {
  const { all, albumTypeNames } = langPack[language];
  return [
    everything(all),
    ...levels.map((level): FilterChoice => ({
      label: albumTypeNames[level],
      passes: ({ album_type }) => album_type === level,
    })),
  ];
}

/** The first one lets everything through. */
export const choiceOf = (choices: FilterChoice[], chosen: string): FilterChoice | undefined =>
  choices.find(({ label }) => label === chosen) ?? choices[0];

export const filterAlbums = (albums: AlbumEntry[], choices: (FilterChoice | undefined)[], keyword: string) =>
  albums.filter(
    (album) =>
      choices.every((choice) => choice?.passes(album) ?? true) &&
      album.name.toLowerCase().includes(keyword.toLowerCase()),
  );
