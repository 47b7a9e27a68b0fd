import { isPlausibleBirthday, kindOf, splitPassport } from './family';

test.each([
  [7, 'PN', 'student', '#45A735'],
  [7, 'K2', 'student', '#FF861C'],
  [7, 'constructor', 'student', '#000000'],
  [8, 'K3', 'staff', '#B578F2'],
])('relation %d in grade "%s" is a %s in %s', (relation_id, permit_grade_type, label, color) => {
  expect(kindOf({ relation_id, permit_grade_type })).toEqual({ label, color });
});

test('a passport splits at its first "@"', () => {
  expect(['@', 'a@b', 'a@b@c'].map(splitPassport)).toEqual([
    ['', ''],
    ['a', 'b'],
    ['a', 'b@c'],
  ]);
});

test('a birthday lies at least 730 days back', () => {
  const now = new Date(2026, 0, 14, 10).getTime();
  expect(['2024-01-15', '2024-01-16', '2030-01-01'].map((day) => isPlausibleBirthday(day, now))).toEqual([
    true,
    false,
    false,
  ]);
});
