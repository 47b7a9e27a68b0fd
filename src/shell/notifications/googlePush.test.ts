import type { AppHandle } from '../contract';
import { setUpGooglePush } from './googlePush';
import { tellNoToken } from './tellNoToken';

jest.mock('../../platform/system', () => ({ system: { os: 'android' } }));
jest.mock('../../platform/log', () => ({ rnLog: () => {} }));
jest.mock('../../platform/push', () => ({
  push: {
    google: {
      requestPermission: async () => {},
      registerDevice: async () => {},
      token: () => mockToken,
      onTokenRefresh: () => {},
      onMessage: () => {},
      onOpenedApp: () => {},
      initialMessage: () => new Promise(() => {}),
    },
  },
}));
jest.mock('./queue', () => ({}));
jest.mock('./setUp', () => ({ beginSetUp: async () => {}, listen: () => {} }));
jest.mock('./tellNoToken', () => ({ tellNoToken: jest.fn(async () => {}) }));

let mockToken: Promise<string>;

test.each([
  ['token', async () => 'slow token', /^slow token$/, 0],
  ['refusal', () => Promise.reject(new Error('SERVICE_NOT_AVAILABLE')), /^UNABLE_TO_GET/, 1],
])('Android waits for a %s that takes a minute', async (_, outcome: () => Promise<string>, deviceId, prompts) => {
  jest.useFakeTimers();
  jest.mocked(tellNoToken).mockClear();
  mockToken = new Promise((resolve) => setTimeout(resolve, 60_000)).then(outcome);
  const state = { deviceId: '', pureUniqueId: 'abc' };
  const merge = async (change: object) => void Object.assign(state, change);
  const goOn = jest.fn();
  void setUpGooglePush({ state, merge, mergeAsync: merge } as unknown as AppHandle, goOn);

  await jest.advanceTimersByTimeAsync(59_000);
  expect(goOn).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(2500);
  expect(goOn).toHaveBeenCalledTimes(1);
  expect(state.deviceId).toMatch(deviceId);
  expect(tellNoToken).toHaveBeenCalledTimes(prompts);
});
