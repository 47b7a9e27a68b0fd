import { withoutQueries } from './withoutQuery';

test.each([
  ['https://a.example/x?token=1#2', 'https://a.example/x'],
  [
    '{"url":"https:\\/\\/a.example\\/x?token=1","next":"b://c#secret"}',
    '{"url":"https:\\/\\/a.example\\/x","next":"b://c"}',
  ],
  ['see https://a.example/?key=1 and /x?key=2', 'see https://a.example/ and /x'],
])('%s is logged as %s', (text, logged) => {
  expect(withoutQueries(text)).toBe(logged);
});
