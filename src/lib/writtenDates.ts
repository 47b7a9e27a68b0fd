import { isDay, weekdayOf } from './days';
import type { LanguageCode, Translated } from './languages';

type Names = Record<LanguageCode, readonly string[]>;

const names = (chinese: string, english: string): Names => ({
  zh: chinese.split(' '),
  cn: chinese.split(' '),
  english: english.split(' '),
});

const chineseWeekdays = '星期日 星期一 星期二 星期三 星期四 星期五 星期六';

/** Sunday first. */
export const weekdayNames = names(chineseWeekdays, 'SUNDAY MONDAY TUESDAY WEDNESDAY THURSDAY FRIDAY SATURDAY');
export const shortWeekdayNames = names(chineseWeekdays, 'SUN MON TUE WED THU FRI SAT');

/** January first. */
export const shortMonthNames = names(
  '一月 二月 三月 四月 五月 六月 七月 八月 九月 十月 十一月 十二月',
  'JAN FEB MAR APR MAY JUN JUL AUG SEP OCT NOV DEC',
);

const todayText: Translated = { zh: '今天', cn: '今天', english: 'Today' };

/** "14/01/2026", or "2026年1月14日" */
export function writtenDate(text: string, language: LanguageCode): string {
  const [year = '', month = '', day = ''] = text.slice(0, 10).split('-');
  return language === 'english' ? `${day}/${month}/${year}` : `${year}年${Number(month)}月${Number(day)}日`;
}

/** "05/03/2024(TUESDAY)" or "2024年3月5日(星期二)", with "Today" in place of today's weekday; empty without a date. */
export function dayLine(text: string, today: string, language: LanguageCode, weekdays = weekdayNames): string {
  if (!isDay(text)) return '';
  const name = text.slice(0, 10) === today ? todayText[language] : weekdays[language][weekdayOf(text)];
  return `${writtenDate(text, language)}(${name})`;
}
