import { countLines, sizeToFit } from './textWidth';

test.each([
  ['', 100, 1],
  ['CALENDAR', 120, 1],
  ['WOBRIN KINDERGARTENS APP', 188, 3],
  ['WOBRIN KINDERGARTENS APP', 214, 2],
  ['幼稚園幼稚園', 60, 2],
  ['UNBREAKABLE', 50, 1],
])('"%s" in %d points takes %d lines', (text, width, lines) => {
  expect(countLines(text, { width, fontSize: 17 })).toBe(lines);
});

test.each([
  ['', 16],
  ['小一申請名單', 16],
  ['TAMSAPLUMO', 14],
  ['Au Yeung Shing Hei', 12],
])('"%s" in 102 points gets size %d', (text, size) => {
  expect(sizeToFit(text, 102, 16, 12)).toBe(size);
});
