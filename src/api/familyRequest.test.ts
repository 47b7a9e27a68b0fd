import { familyRequest } from './familyRequest';

test('a connection that has died without a word ends the wait', async () => {
  jest.useFakeTimers();
  jest.spyOn(global, 'fetch').mockReturnValue(new Promise(() => undefined));

  const answer = familyRequest('https://school.example/api/app/user/logout', []);
  jest.advanceTimersByTime(60_000);

  expect(await answer).toEqual({ ok: false, reason: 'timeout' });
});
