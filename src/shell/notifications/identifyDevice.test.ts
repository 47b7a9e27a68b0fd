import type { RootAccess } from '../contract';
import type { RootState } from '../rootState';
import { registerDevice } from '../account/registerDevice';
import { goOnWithoutToken, identifyDevice } from './identifyDevice';

jest.mock('../../platform/system', () => ({ system: { os: 'ios' } }));
jest.mock('../account/registerDevice', () => ({ registerDevice: jest.fn() }));

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(registerDevice).mockClear();
  jest.spyOn(console, 'info').mockImplementation(() => {});
});

function start() {
  const state = { pureUniqueId: 'abc', deviceId: 'none yet' } as RootState;
  const merge = (change: Partial<RootState>, done?: () => void) => {
    Object.assign(state, change);
    done?.();
  };
  const goOn = jest.fn();
  const root: RootAccess = { state, merge, write: merge, mergeAsync: async (change) => merge(change) };
  return { state, goOn, identify: identifyDevice(root, goOn) };
}

const placeholder = 'UNABLE_TO_GET_ANY_MESSAGING_TOKEN_abc_YOUR_DEVICE_CANNOT_RECEIVE_NOTIFICATION_FOR_THIS_APP';

test('start-up goes on 1.5 seconds after the token', async () => {
  const { state, goOn, identify } = start();
  identify('token');
  await jest.advanceTimersByTimeAsync(1499);
  expect(goOn).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(goOn).toHaveBeenCalledTimes(1);
  expect(state).toMatchObject({ deviceId: 'token', canInitNavigator: true, currentScreen: 'Blank' });
});

test.each([
  ['while start-up is about to go on', 100],
  ['after start-up went on', 5000],
])('a silent iPhone gets the placeholder, and a token that comes %s takes its place', async (_, later) => {
  const { state, goOn, identify } = start();
  let arrive = () => {};
  const token = new Promise<void>((resolve) => (arrive = resolve)).then(() => identify('late token'));
  const tellRefusal = jest.fn();
  void goOnWithoutToken(token, identify, tellRefusal);

  await jest.advanceTimersByTimeAsync(5000 + later);
  if (later > 1500) expect(state.deviceId).toBe(placeholder);
  arrive();
  await jest.advanceTimersByTimeAsync(10_000);

  expect(state.deviceId).toBe('late token');
  expect(registerDevice).toHaveBeenCalledTimes(later > 1500 ? 1 : 0);
  expect(goOn).toHaveBeenCalledTimes(1);
  expect(tellRefusal).not.toHaveBeenCalled();
});

test('a refused token is told before start-up goes on, however long the answer takes', async () => {
  const { state, goOn, identify } = start();
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  void goOnWithoutToken(Promise.reject(new Error('refused')), identify, () => answered);

  await jest.advanceTimersByTimeAsync(60_000);
  expect(goOn).not.toHaveBeenCalled();
  answer();
  await jest.advanceTimersByTimeAsync(1500);
  expect([goOn.mock.calls.length, state.deviceId]).toEqual([1, placeholder]);
});
