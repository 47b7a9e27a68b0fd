import { isUnread } from './unreadMessages';

const state = {
  read: new Set(['7']),
  unreadNotices: new Set(['40', '7']),
  year: { year_start_date: '2025-09-01', year_end_date: '2026-08-31' },
};

test.each([
  ['a message from the school', { type: 'IM', msg_id: 1, notice_id: '' }, '2026-01-14', true],
  ['one that was read here', { type: 'IM', msg_id: 7, notice_id: '' }, '2026-01-14', false],
  ['one sent on the first day of the school year', { type: 'LR', msg_id: 1, notice_id: '' }, '2025-09-01', true],
  ['one sent on the day before', { type: 'LR', msg_id: 1, notice_id: '' }, '2025-08-31', false],
  ['one sent on the last day', { type: 'AT', msg_id: 1, notice_id: '' }, '2026-08-31', true],
  ['one sent on the day after', { type: 'AT', msg_id: 1, notice_id: '' }, '2026-09-01', false],
  ['one about an unread notice', { type: 'NOTICE', msg_id: 7, notice_id: 40 }, '2026-01-14', true],
  ['one about a notice that was read since', { type: 'NOTICE', msg_id: 1, notice_id: 41 }, '2026-01-14', false],
  ['one about a notice, read here', { type: 'NOTICE', msg_id: 1, notice_id: '7' }, '2026-01-14', false],
  ['a reminder', { type: 'NOTICE_REMINDER', msg_id: 1, notice_id: '40' }, '2026-01-14', false],
])('%s', (_what, data, day, counts) => {
  const user = { title: '', msg: '', data: { ...data, user_id: 2101 } };
  expect(isUnread({ id: 1, send_time: `${day} 08:00:00`, user }, state)).toBe(counts);
});
