import { strFromU8, unzipSync } from 'fflate';
import { xlsxBytes } from './xlsx';

const sheetOf = (rows: (string | number)[][]) =>
  strFromU8(unzipSync(xlsxBytes({ name: 'Sheet', rows }))['xl/worksheets/sheet1.xml']!);

test.each([
  ['=1+1', '=1+1'],
  ['<b> & 樂怡 😀\n', '&#60;b&#62; &#38; 樂怡 😀\n'],
  ['a\u0001b\ud83d', 'a_x0001_b_xD83D_'],
  ['_x0041_', '_x005F_x0041_'],
])('%j is written as a text that XML can hold', (text, written) => {
  expect(sheetOf([[text]])).toContain(`<c r="A1" t="inlineStr"><is><t xml:space="preserve">${written}</t>`);
});

test('the columns go on after Z', () => {
  expect(sheetOf([[], Array.from({ length: 29 }, (_, index) => index)])).toMatch(
    /"Z2"><v>25<.*"AA2"><v>26<.*"AC2"><v>28</,
  );
});
