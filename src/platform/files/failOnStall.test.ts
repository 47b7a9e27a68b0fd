import { failOnStall } from './failOnStall';
import type { OnProgress } from './types';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function upload() {
  const abort = jest.fn();
  const onProgress = jest.fn();
  let report!: OnProgress;
  let respond!: (body: string) => void;
  const outcome = failOnStall((progress) => {
    report = progress;
    return { response: new Promise<string>((resolve) => (respond = resolve)), abort };
  }, onProgress).catch(String);
  return { abort, onProgress, report, respond, outcome };
}

test('a slow upload lives as long as it moves', async () => {
  const { abort, onProgress, report, respond, outcome } = upload();
  for (const done of [1, 2, 3]) {
    jest.advanceTimersByTime(59_000);
    report(done, 3);
  }
  respond('stored');
  expect(await outcome).toBe('stored');
  expect(onProgress).toHaveBeenLastCalledWith(3, 3);
  jest.runAllTimers();
  expect(abort).not.toHaveBeenCalled();
});

test('a minute with neither progress nor response aborts it', async () => {
  const { abort, report, outcome } = upload();
  report(3, 3);
  jest.advanceTimersByTime(60_000);
  expect(await outcome).toMatch('stalled');
  expect(abort).toHaveBeenCalledTimes(1);
});
