import type { ApiResponse } from '../api';
import type { Client } from './client';
import { sendOnce } from './sendOnce';

jest.mock('../platform/system', () => ({ system: { os: 'android' } }));

const clientOf = (id: string) => ({ member: { id, acc_passport: id, access_token: id } }) as unknown as Client;
const mei = clientOf('1');
const lost = async () => ({ ok: false, reason: 'noConnection' }) as ApiResponse<unknown>;
const carriedOut = async () => ({ ok: true }) as ApiResponse<unknown>;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('what may have arrived is looked for before it is sent again, for the same child alone', async () => {
  const send = jest.fn(lost);
  const hasArrived = jest.fn(async (): Promise<boolean | undefined> => undefined);
  const leave = (client = mei) => sendOnce(client, 'leave', send, hasArrived);

  expect(await leave()).toBe('unknown');
  expect(await leave()).toBe('unknown');
  expect(send).toHaveBeenCalledTimes(1);

  send.mockImplementation(carriedOut);
  expect(await leave(clientOf('2'))).toBe('done');
  expect(send).toHaveBeenCalledTimes(2);

  hasArrived.mockResolvedValueOnce(true);
  expect(await leave()).toBe('done');
  expect(send).toHaveBeenCalledTimes(2);
  // The next one of the same words is a new one.
  expect(await leave()).toBe('done');
  expect(send).toHaveBeenCalledTimes(3);
});

test('who has signed in anew asks with the new token', async () => {
  const hasArrived = jest.fn(async ({ token }: Client) => (token === 'new' ? true : undefined));
  const send = (token: string) => sendOnce({ ...mei, token }, 'a message', lost, hasArrived);
  expect(await send('ended')).toBe('unknown');
  expect(await send('new')).toBe('done');
});

test('a second call while one is under way sends nothing, and a look that hangs tells nothing', async () => {
  const send = jest.fn(lost);
  const both = [1, 2].map(() => sendOnce(mei, 'photo', send, () => new Promise(() => undefined)));
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await Promise.all(both)).toEqual(['unknown', 'unknown']);
  expect(send).toHaveBeenCalledTimes(1);
});

test('a refusal stands, unless what was sent holds already', async () => {
  const send = jest.fn(async () => ({ ok: false, reason: 'refused', result: 2 }) as ApiResponse<unknown>);
  const holds = jest.fn(async (): Promise<boolean | undefined> => undefined);
  const remove = () => sendOnce(mei, 'no photo', send, holds);
  expect(await remove()).toBe('failed');
  holds.mockResolvedValueOnce(false);
  expect(await remove()).toBe('failed');
  holds.mockResolvedValueOnce(true);
  expect(await remove()).toBe('done');
  expect(send).toHaveBeenCalledTimes(3);
});
