import { isDay, weekdayOf } from '../../lib/days';
import type { LanguageCode } from '../../lib/languages';
import { langPack, weekdays } from './texts';

/** "09/03/2024(SATURDAY)"; empty for a date that can't be read. */
export function dateLine(created: string, today: string, language: LanguageCode): string {
  const date = created.slice(0, 10);
  if (!isDay(date)) return '';
  const [year, month, day] = date.split('-');
  const written = language === 'english' ? `${day}/${month}/${year}` : `${year}年${Number(month)}月${Number(day)}日`;
  return `${written}(${date === today ? langPack[language].string.today : weekdays[language][weekdayOf(date)]})`;
}

const longestLabel = 20;

/** A label as a staff wheel shows it. */
export function shortened(label: string): string {
  const characters = [...label];
  return characters.length > longestLabel ? `${characters.slice(0, longestLabel - 1).join('')}…` : label;
}
