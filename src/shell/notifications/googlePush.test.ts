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
jest.mock('../account/registerDevice', () => ({ registerDevice: () => {} }));
jest.mock('./queue', () => ({}));
jest.mock('./setUp', () => ({ beginSetUp: async () => {}, listen: () => {} }));
jest.mock('./tellNoToken', () => ({ tellNoToken: jest.fn(async () => {}) }));

jest.mock('../../platform/appState', () => ({
  appLifeCycle: { onChange: (listener: typeof mockReturn) => void (mockReturn = listener) },
}));

let mockToken: Promise<string>;
let mockReturn: (state: 'active') => void;

const slowToken = async () => 'slow token';
const refusal = () => Promise.reject(new Error('SERVICE_NOT_AVAILABLE'));

test.each([
  ['token', 20, slowToken, { goesOn: 21.5, deviceId: /^slow token$/, prompts: 0 }],
  ['refusal', 20, refusal, { goesOn: 21.5, deviceId: /^UNABLE_TO_GET/, prompts: 1 }],
  ['token', 60, slowToken, { goesOn: 31.5, deviceId: /^slow token$/, prompts: 0 }],
  ['refusal', 60, refusal, { goesOn: 31.5, deviceId: /^UNABLE_TO_GET/, prompts: 1 }],
])(
  'Android: a %s after %i seconds counts, the start waits half a minute, and a return asks again only after a refusal',
  async (_, seconds, outcome, expected) => {
    jest.useFakeTimers();
    jest.mocked(tellNoToken).mockClear();
    mockToken = new Promise((resolve) => setTimeout(resolve, seconds * 1000)).then(outcome);
    const state = { deviceId: '', pureUniqueId: 'abc' };
    const merge = async (change: object, done?: () => void) => {
      Object.assign(state, change);
      done?.();
    };
    const goOn = jest.fn();
    void setUpGooglePush({ state, merge, mergeAsync: merge } as unknown as AppHandle, goOn);

    await jest.advanceTimersByTimeAsync(expected.goesOn * 1000 - 100);
    expect(goOn).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(200);
    expect(goOn).toHaveBeenCalledTimes(1);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(goOn).toHaveBeenCalledTimes(1);
    expect(state.deviceId).toMatch(expected.deviceId);
    expect(tellNoToken).toHaveBeenCalledTimes(expected.prompts);

    mockToken = Promise.resolve('next token');
    mockReturn('active');
    await jest.advanceTimersByTimeAsync(1000);
    expect(state.deviceId).toMatch(expected.prompts > 0 ? 'next token' : expected.deviceId);
  },
);
