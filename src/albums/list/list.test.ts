import { familyAlbum, fromFamilyRow } from '../records';
import { _fetchCategories, _fetchMonths, filterAlbums } from './filters';
import { shortened } from './labels';

const albums = [
  { name: 'Farm (K2)', type: 'Grade', create_time: '2025-11-20 10:00:00' },
  { name: 'A.B day', type: 'SCHOOL', create_time: '2025-09-01 00:00:00' },
  { name: 'ACB day', type: 'school', create_time: '2025-08-31 23:59:59' },
  { name: 'Undated', type: 'CLASS', create_time: null },
].map((row, id) => fromFamilyRow(familyAlbum({ id, ...row }), 'default'));

test.each([
  ['2025-09-01', 'english', 'All Months,2025-11,2025-10,2025-09,Before 2025-09'],
  ['2025-11-03', 'zh', '所有月份,2025-11,2025-11之前'],
  ['2026-02-01', 'english', 'All Months,2026-02,Before 2026-02'],
  ['0000-00-00', 'english', 'All Months'],
] as const)('the months of a year that starts on %s', (start, language, labels) => {
  expect(String(_fetchMonths(start, '2025-11-25', language).map(({ label }) => label))).toBe(labels);
});

test.each([
  ['2025-09', 'All Categories', '', ['A.B day']],
  ['Before 2025-09', 'All Categories', '', ['ACB day', 'Undated']],
  ['Before 2025-09', 'School Album', '', ['ACB day']],
  ['All Months', 'Grade Album', '(', ['Farm (K2)']],
  ['All Months', 'All Categories', 'a.b', ['A.B day']],
  ['All Months', 'All Categories', 'DAY ', []],
])('%s, %s, "%s"', (month, category, keyword, names) => {
  const choices = [..._fetchMonths('2025-09-01', '2025-11-25', 'english'), ..._fetchCategories('english')];
  const chosen = choices.filter(({ label }) => [month, category].includes(label));
  expect(filterAlbums(albums, chosen, keyword).map(({ name }) => name)).toEqual(names);
});

test('a label has 20 characters at most', () => {
  expect(['a'.repeat(20), '𠮷'.repeat(21)].map(shortened)).toEqual(['a'.repeat(20), `${'𠮷'.repeat(19)}…`]);
});
