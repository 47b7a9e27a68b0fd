import { addMonths } from '../../lib/days';
import { afterSwipe, dotColor, monthPage, pageAt, type ShownMonth } from './monthRules';

const shown = (monthIndex: number, activeYearMonth: string, activeDate: string): ShownMonth => ({
  monthIndex,
  activeYearMonth,
  activeDate,
});

describe('the page of a month', () => {
  const shape = (anchor: string, offset = 0) => {
    const cells = monthPage(anchor, offset);
    const days = cells.filter((cell) => cell !== null);
    return [cells.indexOf(days[0] ?? ''), days.length, cells.length - cells.lastIndexOf(days.at(-1) ?? '') - 1];
  };

  test.each([
    ['a long month that starts on a Saturday fills six weeks', '2024-06-15', 0, [6, 30, 6]],
    ['31 days from a Saturday on', '2026-08-31', 0, [6, 31, 5]],
    ['a common February from a Sunday on', '2026-02-28', 0, [0, 28, 14]],
    ['the 31st does not overflow into a shorter month', '2024-01-31', 1, [4, 29, 9]],
  ])('%s', (_, anchor, offset, expected) => {
    expect(shape(anchor, offset)).toEqual(expected);
  });

  test('crosses the year', () => {
    expect(addMonths('2024-01-31', -1)).toBe('2023-12');
    expect(monthPage('2024-01-31', -1)).toContain('2023-12-31');
    expect(addMonths('2024-12-01', 14)).toBe('2026-02');
  });
});

describe('a swipe', () => {
  test('is read to the nearest page, whatever fractions the screen has', () => {
    expect([0, 0.4, 392.7, 393.1, 785.5].map((x) => pageAt(x, 392.7))).toEqual([0, 0, 1, 1, 2]);
  });

  test('moves the month and leaves the selected day alone', () => {
    const before = shown(0, '2024-01', '2024-01-20');
    const swipe = (page: number) => afterSwipe(before, { page, anchor: '2024-01-15', fixedAnchor: false });
    expect(swipe(0)).toEqual(shown(-1, '2023-12', '2024-01-20'));
    expect(swipe(2)).toEqual(shown(1, '2024-02', '2024-01-20'));
    expect(swipe(1)).toBeNull();
  });

  test('takes the selected day along when the anchor is fixed', () => {
    const swipe = (from: ShownMonth, page: number) =>
      afterSwipe(from, { page, anchor: '2024-01-15', fixedAnchor: true });
    const next = swipe(shown(0, '2024-01', '2024-01-03'), 2);
    expect(next).toEqual(shown(1, '2024-02', '2024-02-01'));
    expect(next && swipe(next, 0)).toEqual(shown(0, '2024-01', '2024-01-15'));
  });
});

test.each([
  ['statusColor', { status: 'OUT_LEAVE' }, '#2f9e00'],
  ['statusColor', { status: 'LE_LATE' }, '#ca25f7'],
  ['statusColor', { status: 'HOLIDAY' }, 'transparent'],
  ['statusColor', {}, 'transparent'],
  ['singleColor', {}, '#2b6bd1'],
  ['absenceColor', { isAbsent: false }, '#2b6bd1'],
  ['absenceColor', {}, '#c92222'],
] as const)('the dot in mode %s for %o', (mode, mark, color) => {
  expect(dotColor(mode, mark)).toBe(color);
});
