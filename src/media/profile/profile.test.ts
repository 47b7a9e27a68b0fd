/*
 * Pins how contact fields become links and how names are ordered, through the two pure functions
 * alone, with no screen or platform call.
 */
import { entriesOf, namesOf } from './profile';

// The semicolon splits the field in two. The line break leaves both text and link, while the space
// leaves the text alone.
test('an entry is shown without spaces, a telephone link keeps them, and an empty entry stays as a line', () => {
  expect(entriesOf('tel', '5550 0100\r\n;')).toEqual([
    { text: '55500100', url: 'tel:5550 0100' },
    { text: '', url: null },
  ]);
});

test('a web site opens with and without its scheme', () => {
  expect(entriesOf('website', 'https://a.example;www.b.example').map(({ url }) => url)).toEqual([
    'https://a.example',
    'http://www.b.example',
  ]);
});

test('the English name stands above the Chinese one, unless they are the same', () => {
  const names = { name_zh: '楓林', name_cn: '枫林', name_english: 'Maple' };
  expect(namesOf(names, 'english')).toEqual(['Maple', '楓林']);
  expect(namesOf(names, 'cn')).toEqual(['Maple', '枫林']);
  expect(namesOf({ ...names, name_english: '楓林' }, 'english')).toEqual(['楓林']);
});
