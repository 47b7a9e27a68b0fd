import { Countdown } from './countdown';

let ticks: number[];
let countdown: Countdown;

beforeEach(() => {
  jest.useFakeTimers();
  ticks = [];
  countdown = new Countdown((seconds) => ticks.push(seconds));
});

afterEach(() => jest.useRealTimers());

test('counts each second down to 0, and ends there', () => {
  countdown.start(3);
  jest.advanceTimersByTime(2999);
  expect(ticks).toEqual([3, 2, 1]);
  jest.advanceTimersByTime(1);
  expect(ticks).toEqual([3, 2, 1, 0]);
  expect(jest.getTimerCount()).toBe(0);
});

test('a new start replaces the running count, and a stop ends it', () => {
  countdown.start(60);
  countdown.start(5);
  jest.advanceTimersByTime(1000);
  countdown.stop();
  jest.advanceTimersByTime(5000);
  expect(ticks).toEqual([60, 5, 4]);
});

test.each([
  ['time without timers counts', 30_000, [60, 29, 28]],
  ['it stops at 0 after a long absence', 300_000, [60, 0]],
  ['a clock that is set back adds nothing', -3_600_000, [60, 60, 59]],
])('%s', (_name, jump, expected) => {
  countdown.start(60);
  jest.setSystemTime(Date.now() + jump);
  jest.advanceTimersByTime(2000);
  expect(ticks).toEqual(expected);
});
