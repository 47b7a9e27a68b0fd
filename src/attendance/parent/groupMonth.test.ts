import { groupMonth, showsTimes } from './groupMonth';

const event = (day: number, status: string, time: string | null = null, event_type = 'attend') => ({
  event_type,
  start: `2024-03-0${day}`,
  status,
  time,
});

const rows = [
  event(4, 'LEAVE', '16:00'),
  event(1, 'LATE', '09:30'),
  event(4, 'ON_TIME', '08:40'),
  event(1, 'LE', '13:00'),
  event(5, 'LEAVE', '16:00'),
  event(6, 'LATE', '09:10'),
  event(6, 'OUT'),
  event(7, 'SL'),
  event(7, 'SL', '10:00', 'calendar'),
];

test('days are built from their events and listed newest first; one that fits no group is only counted', () => {
  const { dataSource, summary } = groupMonth(rows, 0);
  expect(dataSource.map((day) => [day.date, day.status, day.group.name, day.arrivalTime, day.leaveTime])).toEqual([
    ['2024-03-07', 'SL', 'SL', '--:--', '--:--'],
    ['2024-03-06', 'LATE_OUT', 'LATE', '09:10', '--:--'],
    ['2024-03-04', 'LEAVE_ON_TIME', 'ON_TIME', '08:40', '16:00'],
    ['2024-03-01', 'LATE_LE', 'LATE_LE', '09:30', '13:00'],
  ]);
  expect(summary).toEqual({ TOTAL: 5, TOTAL_PRESENT: 3, TOTAL_ABSENT: 1 });
});

test('a filter thins out the list and the dots, but not the totals', () => {
  expect(Object.keys(groupMonth(rows, 4).rawData)).toEqual(['2024-03-01']);
  expect(groupMonth(rows, 7)).toEqual({ dataSource: [], rawData: {}, summary: groupMonth(rows, 0).summary });
});

test('a school is known by its number, also as a text', () => {
  expect([99958592, '99958713', '128', ''].map(showsTimes)).toEqual([false, false, true, true]);
});
