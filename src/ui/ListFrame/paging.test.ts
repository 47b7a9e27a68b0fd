import { Paging } from './paging';

/** A list 500 points high with rows of 100, which asks within 250 of its end. Each step says whether it asked. */
function list() {
  const paging = new Paging();
  const at = (rows: number, offset: number, loading = false) =>
    paging.shouldAsk({ offset, viewport: 500, content: rows * 100 }, { rows, threshold: 0.5, loading });
  const scroll = (rows: number, offsets: number[]) => offsets.filter((offset) => at(rows, offset));
  return { paging, at, scroll };
}

test('asks once for each page, however the list goes on or bounces', () => {
  const { scroll } = list();
  expect(scroll(20, [0, 1200, 1250, 1400, 1500, 1580, 1500, 1500])).toEqual([1250]);
  expect(scroll(40, [1500, 3000, 3300, 3500])).toEqual([3300]);
});

test('after an empty or failed page, asks when the end is approached anew', () => {
  const { scroll } = list();
  expect(scroll(20, [1500, 1495, 1500, 1450, 1400, 1410, 1420, 1500])).toEqual([1500, 1410]);
  expect(scroll(20, [0, 600, 1300, 1500])).toEqual([1300]);
});

test('a short list asks while it grows, and then only when dragged; an empty one never', () => {
  const { paging, at } = list();
  expect([at(0, 0), at(2, 0), at(2, 0), at(4, 0), at(4, 0)]).toEqual([false, true, false, true, false]);
  paging.allowAgain();
  expect([at(4, 0), at(4, 0)]).toEqual([true, false]);
  expect([at(0, 0), at(4, 0)]).toEqual([false, true]);
});

test('an end reached while loading is reported afterwards, once', () => {
  const { at } = list();
  expect([at(20, 1500, true), at(20, 1500), at(20, 1500, true), at(20, 1500)]).toEqual([false, true, false, false]);
});
