import { kindColor } from './kinds';

test.each([
  ['STUDENT', 'PN', '#45A735'],
  ['STUDENT', 'K1', '#45A735'],
  ['STUDENT', 'k2', '#FF861C'],
  ['STUDENT', 'K3', '#F64949'],
  ['STUDENT', 'K3 (PN)', '#45A735'],
  ['STUDENT', 'N1', '#8ca61b'],
  ['STUDENT', '', '#8ca61b'],
  ['STAFF', 'K1', '#B578F2'],
  ['PARENT', 'K1', null],
])('%s in %s has the colour %s', (user_type, grade, color) => {
  expect(kindColor({ user_type, grade, class: 'A' })).toBe(color);
});
