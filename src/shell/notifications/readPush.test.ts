import { alertIn, fromApple, fromGoogle, isEmpty, kindOf } from './readPush';

test.each([
  ['notice', { notice_id: '7', user_id: '12', message_id: '1', payload: '{}' }],
  ['chat', { notice_id: '7', message_id: '1', payload: '{}' }],
  ['plain', { notice_id: '7' }],
  ['plain', { notice_id: '7', user_id: '' }],
  ['plain', { message_id: '1', user_id: '12' }],
])('a %s push: %j', (kind, data) => {
  expect(kindOf(data)).toBe(kind);
});

test.each([
  [{ title: 'Swimming', body: 'Bring a towel' }, 'Swimming', 'Bring a towel'],
  [{ body: 'Bring a towel' }, '', 'Bring a towel'],
  ['Bring a towel', 'Push Notification', 'Bring a towel'],
  [7, '', ''],
  [null, '', ''],
  [undefined, '', ''],
])('an Apple alert: %j', (alert, title, body) => {
  expect(fromApple(alert, { a: 1 }, 'Push Notification')).toEqual({ title, body, data: { a: 1 } });
});

test('missing parts count as empty, and only a push without any is empty', () => {
  expect(isEmpty(fromGoogle({}))).toBe(true);
  expect(isEmpty(fromGoogle({ notification: { body: 'Hello' } }))).toBe(false);
  expect(isEmpty(fromGoogle({ data: { notice_id: '7' } }))).toBe(false);
  const silent = { aps: { 'content-available': 1 } };
  expect(isEmpty(fromApple(alertIn(silent), silent, 'Push Notification'))).toBe(true);
  expect(alertIn({})).toBeUndefined();
});
