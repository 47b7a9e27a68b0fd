import { photo } from '../records';
import { countPhotos, noPhotos, tileSize, withPage } from './albumRules';

test('a first page that is shorter than its total is the whole album', () => {
  const rows = [photo({ id: 1 }), photo({ id: 2 })];
  expect(withPage(noPhotos, { rows, total: 150 })).toEqual({ dataSource: rows, total: 2 });
});

test('an absent answer is none, and a number counts as its text', () => {
  const answers = [undefined, null, 1, 0].map((ai_process_status) => photo({ id: 1, ai_process_status }));
  expect(answers.map(({ ai_process_status }) => ai_process_status)).toEqual([null, null, '1', '0']);
});

test('tiles are 4:3 in whole points', () => {
  expect([tileSize(375, 3), tileSize(768, 5)]).toEqual([
    { width: 125, height: 93 },
    { width: 153.6, height: 114 },
  ]);
});

test.each([
  [0, 1, 225],
  [40, 2, 6075],
  [45, 3, 6825],
])('counting %i photos pings %i times and takes %i ms', async (total, pings, duration) => {
  jest.useFakeTimers({ now: 0 });
  const ping = jest.fn();
  const ended = countPhotos(total, { onCount() {}, ping, isStale: () => false }).then(() => Date.now());
  await jest.runAllTimersAsync();
  expect([ping.mock.calls.length, await ended]).toEqual([pings, duration]);
  jest.useRealTimers();
});
