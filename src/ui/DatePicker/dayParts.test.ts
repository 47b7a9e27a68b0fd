import { withPart } from './dayParts';

test.each([
  ['2024-02-29', 'year', 2023, '2023-02-28'],
  ['2024-01-31', 'month', 4, '2024-04-30'],
  ['2024-04-30', 'day', 5, '2024-04-05'],
] as const)('%s with the %s %i is %s', (day, part, value, expected) => {
  expect(withPart(day, part, value)).toBe(expected);
});
