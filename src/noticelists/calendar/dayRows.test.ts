import type { CalendarEvent } from './calls';
import { dayRows, type RowRules } from './dayRows';

const event = (start: string, more: Partial<CalendarEvent> = {}): CalendarEvent => ({
  start,
  end: '',
  days: 1,
  event_type: 'holidays',
  is_holiday: 'Y',
  title: '',
  remark: null,
  ...more,
});

const rules: RowRules = {
  yearMonth: '202601',
  isDescending: false,
  schoolYear: { year_start_date: '2025-09-01', year_end_date: '2026-08-31' },
};

const acrossMonths = event('2026-01-30', { end: '2026-02-01', days: 3 });
const beforeTheYear = event('2025-08-30', { end: '2025-09-02', days: 4 });

test.each<[string, CalendarEvent, Partial<RowRules>, string[]]>([
  ["across a month's end, in the first month", acrossMonths, {}, ['2026-01-30', '2026-01-31']],
  ['and in the second', acrossMonths, { yearMonth: '202602' }, ['2026-02-01']],
  ['begun before the school year, for a family', beforeTheYear, { yearMonth: '202509' }, []],
  ['and for staff', beforeTheYear, { yearMonth: '202509', schoolYear: null }, ['2025-09-01', '2025-09-02']],
  ["on the year's last day", event('2026-08-31'), { yearMonth: '202608' }, ['2026-08-31']],
  ['of no days', event('2026-01-05', { days: 0, end: '2026-01-06' }), {}, []],
  ['of another type', event('2026-01-05', { event_type: 'birthday' }), {}, []],
  ['without a start', event(''), { schoolYear: null }, []],
  ['without an end', event('2026-01-05', { days: 2, end: 'soon' }), {}, []],
])('an event %s', (_what, given, change, days) => {
  expect(dayRows([given], { ...rules, ...change }).map(({ start }) => start)).toEqual(days);
});

test("rows of one day keep the school's order in both directions", () => {
  const events = [
    event('2026-01-09', { title: 'b' }),
    event('2026-01-02', { title: 'a' }),
    event('2026-01-09', { title: 'c' }),
  ];
  const titles = (isDescending: boolean) => dayRows(events, { ...rules, isDescending }).map(({ title }) => title);
  expect(titles(false)).toEqual(['a', 'b', 'c']);
  expect(titles(true)).toEqual(['b', 'c', 'a']);
});
