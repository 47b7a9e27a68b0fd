import { countLines } from './fitInRow';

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
