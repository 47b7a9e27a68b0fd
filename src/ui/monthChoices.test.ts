import { monthsOfYear } from './monthChoices';

test.each([
  ['2025-09-01', '2026-01-15', ['2026-01', '2025-12', '2025-11', '2025-10', '2025-09']],
  ['2025-09-01', '2025-09-20', ['2025-09']],
  ['2026-09-01', '2026-08-20', ['2026-09']],
  [undefined, '2026-01-15', ['2026-01']],
  ['0000-00-00', '2026-01-15', ['2026-01']],
])('months of a school year from %s, on %s', (start, day, months) => {
  expect(monthsOfYear(start, day)).toEqual(months);
});
