import { notificationDelay } from './whenStarted';

test.each([
  ['Android, first stage', 9, 1, false, 12_000],
  ['Android, first stage, with its token', 9, 1, true, 10_500],
  ['iOS, first stage', 8, 1, false, 10_500],
  ['iOS, first stage, with its token', 8, 1, true, 9000],
  ['the last stage', 9, 9, true, 0],
  ['after start-up', 0, 0, true, 0],
])('a notification waits: %s', (_, startupTotal, startupCount, canInitNavigator, expected) => {
  expect(notificationDelay({ startupTotal, startupCount, canInitNavigator })).toBe(expected);
});
