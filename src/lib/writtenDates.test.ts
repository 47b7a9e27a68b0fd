import { dayLine } from './writtenDates';

test.each([
  ['2016-01-01 00:00:00', 'english', '01/01/2016(FRIDAY)'],
  ['2016-01-01 00:00:00', 'zh', '2016年1月1日(星期五)'],
  ['2024-03-05', 'english', '05/03/2024(TUESDAY)'],
  ['2024-03-05', 'zh', '2024年3月5日(星期二)'],
  ['2025-11-25 08:00:00', 'cn', '2025年11月25日(今天)'],
  ['2025-11-25', 'english', '25/11/2025(Today)'],
  ['', 'english', ''],
] as const)('the line for "%s" in %s', (date, language, line) => {
  expect(dayLine(date, '2025-11-25', language)).toBe(line);
});
