import { covering, following } from './rowWindow';

test.each([
  ['at the start, new rows push none out', { first: 0, end: 3, top: 0 }, 2, true, { first: 0, end: 5, top: 0 }],
  ['at the start, a flood is not mounted', { first: 0, end: 3, top: 0 }, 400, true, { first: 0, end: 13, top: 0 }],
  ['near the start, a flood moves all', { first: 0, end: 3, top: 0 }, 400, false, { first: 400, end: 403, top: 0 }],
  ['far down, the rows stay', { first: 40, end: 50, top: 900 }, 42, false, { first: 42, end: 52, top: 900 }],
])('%s', (_name, window, index, isAtStart, expected) => {
  expect(following(window, index, isAtStart)).toEqual(expected);
});

test('a list whose rows all lie below what is in sight comes to rest', () => {
  const window = { first: 0, end: 8, top: 0 };
  const span = { from: -900, to: -100 };
  expect(covering(window, span, span, { count: 20, heightAt: () => 50 })).toBe(window);
});
