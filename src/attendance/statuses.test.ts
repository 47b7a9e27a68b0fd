import { type AttendanceStatus, countViews, donutSegments, percentageText, totalsOf } from './statuses';

test.each<[string, Partial<Record<AttendanceStatus, number>>, number, number[]]>([
  ['truncation leaves a sliver to on time', { late: 3, sick_leave: 4 }, 7, [1, 154, 0, 0, 205, 0, 0, 0]],
  ['the division comes first', { ontime: 3, late: 7 }, 10, [109, 251, 0, 0, 0, 0, 0, 0]],
  ['nobody counted', {}, 0, [0, 0, 0, 0, 0, 0, 0, 360]],
  ['counts beyond the total leave on time nothing', { late: 2, absence: 1 }, 2, [0, 360, 0, 0, 0, 0, 180, 0]],
])('a donut: %s', (_name, counts, total, degrees) => {
  const totals = totalsOf((status) => counts[status] ?? 0);
  expect(donutSegments(countViews.arrivalAndLeave, totals, total).map(({ value }) => value)).toEqual(degrees);
});

test.each([
  [1, 3, '33.3%'],
  [2, 3, '66.7%'],
  [1, 16, '6.3%'],
  [0, 5, '0.0%'],
  [3999, 4000, '100%'],
  [0, 0, ''],
])('%i of %i reads "%s"', (count, total, text) => expect(percentageText(count, total)).toBe(text));
