import { sortYears } from './filters';

test('years go by the number that their start begins with, those without one last', () => {
  const starts = ['soon', '2025-09-01', '', '2025-01-01', '2024-09-01'];
  const years = starts.map((start_date, id) => ({ id, name: '', start_date, end_date: '', status: '' }));
  expect(sortYears(years).map(({ id }) => id)).toEqual([4, 1, 3, 0, 2]);
});
