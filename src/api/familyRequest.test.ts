import { familyRequest } from './familyRequest';
import { familyUpload } from './familyUpload';
import { anything } from './read';
import { network } from '../platform/network';
import { isLost } from './response';

beforeEach(() => jest.useFakeTimers());

test('a response that was lost is told from a no, and from what never left the phone', async () => {
  const request = () => familyRequest('https://school.example/api/app/attend/apply', [], anything);
  const refusal = (status: number) => jest.fn(async () => new Response('{"result":-1}', { status }));

  global.fetch = refusal(503);
  expect(isLost(await request())).toBe(true);
  global.fetch = refusal(500);
  expect(await request()).toMatchObject({ reason: 'refused', result: -1 });

  global.fetch = jest.fn().mockRejectedValue(new TypeError('Network request failed'));
  expect(isLost(await request())).toBe(true);
  jest.spyOn(network, 'isOffline').mockReturnValueOnce(true);
  expect(await request()).toEqual({ ok: false, reason: 'offline' });
});

test('a connection that has died silently ends the wait', async () => {
  jest.spyOn(global, 'fetch').mockReturnValue(new Promise(() => undefined));

  const response = familyRequest('https://school.example/api/app/user/logout', [], anything);
  jest.advanceTimersByTime(60_000);

  expect(await response).toEqual({ ok: false, reason: 'timeout' });
});

test('an upload may take long while it moves, and is aborted a minute after its last progress', async () => {
  const request = { open() {}, send() {}, abort: jest.fn(), upload: { onprogress(_progress: object) {} } };
  Object.assign(global, { XMLHttpRequest: jest.fn(() => request) });
  const onProgress = jest.fn();

  const response = familyUpload('https://school.example/api/app/upload', [['id', 7]], anything, { onProgress });
  jest.advanceTimersByTime(50_000);
  request.upload.onprogress({ loaded: 1, total: 4 });
  jest.advanceTimersByTime(50_000);
  expect(request.abort).not.toHaveBeenCalled();
  jest.advanceTimersByTime(10_000);

  expect(await response).toMatchObject({ ok: false });
  expect(request.abort).toHaveBeenCalled();
  expect(onProgress).toHaveBeenCalledWith({ loaded: 1, total: 4 });
});
