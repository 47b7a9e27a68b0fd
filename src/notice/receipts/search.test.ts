import type { PaymentReceipt } from './calls';
import { findReceipts, monthsOf, splitAtKeywords } from './search';

const receipt = (receipt_no: string, receipt_date: string, ...names: string[]) =>
  ({ receipt_no, receipt_date, item: names.map((name) => ({ name })) }) as PaymentReceipt;

const receipts = [
  receipt('a', '2025-09-20', 'Bus', 'Textbook'),
  receipt('b', '2025-09-02', 'BOOK FEE'),
  receipt('c', '2024-09-02', 'Pen (red)', '校服　冬季'),
  receipt('d', ''),
];

test('the same month of two years is offered twice, and no month for a receipt without a date', () => {
  expect(monthsOf(receipts)).toEqual(['2025-09', '2024-09']);
});

test.each([
  [null, '', 'abcd', ''],
  ['2024-09', '', 'c', ''],
  [null, 'Book', 'ab', 'ab'],
  [null, 'pen fee', 'bc', 'bc'],
  ['2025-09', 'pen fee', 'b', 'b'],
  ['2025-09', 'x1  x2', 'ab', 'ab'],
  [null, '(', 'c', 'c'],
  [null, 'b.s', '', ''],
  [null, '校服　冬', 'c', 'c'],
  [null, '校服　夏', '', ''],
])('month %s with "%s" finds "%s" and opens "%s"', (month, text, found, open) => {
  const { dataSource, visibleIds } = findReceipts(receipts, month, text);
  expect(dataSource.map(({ receipt_no }) => receipt_no).join('')).toBe(found);
  expect(visibleIds.join('')).toBe(open);
});

test.each([
  ['Textbook and BOOK FEE', 'book', ['Text', 'book', ' and ', 'BOOK', ' FEE']],
  ['Pencil', 'pen pencil', ['', 'Pencil', '']],
  ['Art (3+)', '(  +', ['Art ', '(', '3', '+', ')']],
  ['Bus', '. \\', ['Bus']],
  ['Bus', '', ['Bus']],
])('"%s" is cut at "%s"', (name, text, pieces) => {
  expect(splitAtKeywords(name, text)).toEqual(pieces);
});
