import type { PendingPupil } from './pupils';
import { sendBatch } from './sendBatch';

jest.mock('../../platform/appState', () => ({
  appLifeCycle: {
    current: () => mockState,
    onChange(listener: () => void) {
      mockLeave = listener;
      return () => {};
    },
  },
}));

let mockState = 'active';
let mockLeave = () => {};

test('a batch goes on behind a locked phone, where no timer runs', async () => {
  jest.useFakeTimers();
  const setAttendance = jest.fn(async () => true);
  const rows = ['Amy', 'Cat', 'Fay'].map((name) => ({ name }) as PendingPupil);
  void sendBatch(rows, { setAttendance, showProgress: async () => {}, isStale: () => false, done: 'Done' });
  await jest.advanceTimersByTimeAsync(0);
  expect(setAttendance).toHaveBeenCalledTimes(1);
  mockState = 'background';
  mockLeave();
  await jest.advanceTimersByTimeAsync(0);
  expect(setAttendance).toHaveBeenCalledTimes(3);
});
