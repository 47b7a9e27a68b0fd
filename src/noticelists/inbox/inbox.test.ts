import { databases } from '../../platform/database';
import { unfiltered } from '../listFilter';
import { markOldMessages } from './readMarks';
import { filterRows, inboxRow } from './rows';

jest.mock('../../platform/database', () => ({ databases: { open: jest.fn() } }));
jest.mock('../../shell', () => jest.requireActual('../../shell/badges/unreadMessages'));

const row = (key: number, type: string, send_time: string, title = '', msg = '') =>
  inboxRow(
    { id: key, send_time, user: { title, msg, data: { type, user_id: 21, msg_id: key, notice_id: 40 + key } } },
    'english',
  );

describe('the filters', () => {
  const rows = [
    row(1, 'IM', '2024-05-31 23:59:59', 'Raincoats', 'From 9 a.m. on'),
    row(2, 'AT', '2024-06-01 00:00:00', 'Arrived (late)', 'A warm welcome'),
    row(3, 'constructor', '2024-05-01 08:00:00', 'Outing', 'If it doesn’t RAIN'),
    row(4, 'NOTICE', '2024-05-02 08:00:00', 'Withdrawn'),
  ];

  test.each([
    ['All Months', 'All Categories', '', [1, 2, 3]],
    ['2024-05', 'All Categories', '', [1, 3]],
    ['All Months', 'Notice Message', '', [3]],
    ['All Months', 'All Categories', 'rAin', [1, 3]],
    ['2024-05', 'Instant Message', 'rain', [1]],
    ['All Months', 'All Categories', 'a.m', [1]],
    ['All Months', 'All Categories', '(', [2]],
    ['2024-05', 'All Categories', '(', []],
  ])('%s, %s, "%s"', (monthPickerValue, categoryPickerValue, searchKeyWordValue, ids) => {
    const filter = { monthPickerValue, categoryPickerValue, searchKeyWordValue };
    expect(filterRows(rows, new Map([['43', 'unread']]), filter, 'english').map(({ id }) => id)).toEqual(ids);
  });

  test('while the notices are unknown, all messages about them are listed', () => {
    expect(filterRows(rows, null, unfiltered('english'), 'english')).toEqual(rows);
  });
});

describe('old messages', () => {
  const run = jest.fn();
  const rows = [
    row(1, 'IM', '2015-01-01 00:00:01'),
    row(2, 'NOTICE_REMINDER', '2015-01-01 00:00:00'),
    row(3, 'IM', '2014-06-01 08:00:00'),
    row(4, 'LR', '2014-05-01 08:00:00'),
  ];
  const stored = () => run.mock.calls.map(([, values]) => values as unknown);

  beforeEach(() => {
    run.mockReset();
    jest.mocked(databases.open).mockResolvedValue({ run } as never);
  });

  test('are marked, as texts, unless they are read', async () => {
    expect(await markOldMessages(rows, new Set(['3']))).toEqual(['42', '4']);
    expect(stored()).toEqual([
      ['21', '42'],
      ['21', '4'],
    ]);
  });

  test('are left for the next visit once a mark cannot be stored', async () => {
    run.mockRejectedValue(new Error('The disk is full.'));
    expect(await markOldMessages(rows, new Set())).toEqual(['42']);
    expect(run).toHaveBeenCalledTimes(1);
  });
});
