import { temperatureRecord } from '../records';
import { isUnreasonable, takenRecords, typedTemperature } from './rules';

test('typing builds a temperature step by step, and nothing else', () => {
  const taken = ['', '3', '36', '36.', '36.5', '45.9', '9'];
  const refused = ['0', '1', '29', '.', '3.', '3.5', '46', '365', '036.'];
  expect([...taken, ...refused].filter((text) => typedTemperature(text) !== null)).toEqual(taken);
});

test('a reasonable temperature lies from 30 to 45', () => {
  expect(['', '30', '45', '36.', '45.1', '4', '.5'].filter(isUnreasonable)).toEqual(['45.1', '4', '.5']);
});

test('only real declarations of the school year are taken, earliest first', () => {
  const rows = [
    ['2024-08-31', 36.6, ''],
    ['2023-09-01', '36.5', 'NA'],
    ['2023-08-31', '36.5', 'N'],
    ['2024-09-01', '36.5', 'P'],
    ['2024-01-01', '', 'NA'],
    ['2024-01-02', null, 'NA'],
    ['2024-01-03', '36.5', null],
    ['2024-01-04', '36.5', 'na'],
  ].map(([start, user_temperature, covid_quick_test]) =>
    temperatureRecord({ start, user_temperature, covid_quick_test }),
  );
  const days = (year_start_date: string, year_end_date: string) =>
    takenRecords(rows, { year_start_date, year_end_date }).map(({ start }) => start);
  expect(days('2023-09-01', '2024-08-31')).toEqual(['2023-09-01', '2024-08-31']);
  expect(days('', '')).toEqual(['2023-08-31', '2023-09-01', '2024-08-31', '2024-09-01']);
});
