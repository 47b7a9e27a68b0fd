import { buildView, fetchAllPages } from './list';
import { leaveRequest, requestPage } from './records';

const row = (_id: number, date = '2024-03-04') => ({ _id, date, date_type: '1', approval_status: 'pending' });
const page = (total: unknown, ...rows: unknown[]) => ({ total, rows });

test.each([
  ['until the total', [page(3, row(1), row(2)), page('3', row(3))], [1, 2, 3], [0, 2]],
  ['latest first, else as sent', [page(3, row(2), row(1), row(3, '2024-03-05'))], [3, 2, 1], [0]],
  ['a total that shrank', [page(3, row(1), row(2)), page(2, row(3))], [1, 2], [0, 2]],
  ['a page without rows', [page(9, row(1)), page(9)], [1], [0, 1]],
  ['a total that is no number', [page(9, row(1)), page('many', row(2))], [1, 2], [0, 1]],
  ['a total of 0', [page(9, row(1)), page(0, row(2))], [], [0, 1]],
  ['a failed page', [page(9, row(1))], 'timeout', [0, 1]],
  ['an unreadable row still counts', [page(3, row(1), null), page(3, row(3))], [1, 3], [0, 2]],
  ["the year's start", [page(9, row(1, '2023-09-01'), row(2, '2023-08-31'))], [1], [0]],
])('paging: %s', async (_, pages, expected, offsets) => {
  const asked: number[] = [];
  const response = await fetchAllPages({
    since: '2023-09-01',
    isStale: () => false,
    async getPage(offset) {
      const sent = pages[asked.push(offset) - 1];
      return sent ? { ok: true, result: 1, whole: {}, data: requestPage(sent) } : { ok: false, reason: 'timeout' };
    },
  });
  const outcome = response.ok ? response.data.rows.map(({ _id }) => _id) : response.reason;
  expect([outcome, asked]).toEqual([expected, offsets]);
});

test('a month lists and counts by the first day, and the marks follow the tab in every month', () => {
  const requests = [
    row(1),
    { ...row(2, '2024-03-05'), approval_status: 'accept' },
    { ...row(3, '2024-03-06'), approval_status: 'pre_accept' },
    { ...row(4, '2024-03-07'), date_type: 3 },
    { ...row(5, '2024-02-28'), date_type: 2, end_date: '2024-03-02' },
  ].map(leaveRequest);
  expect(buildView(requests, 'pending', '202403')).toEqual({
    applySource: [requests[0]],
    dataJson: { '2024-03-04': {}, '2024-02-28': {} },
    counter: { all: 2, accept: 1, pending: 1, reject: 0 },
  });
});
