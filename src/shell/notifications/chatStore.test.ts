import { emptyFamilySession } from '../records';
import { countChats } from './chatStore';

const me = { ...emptyFamilySession, id: '7' };

test.each([
  ['without a target', '{}', 1],
  ['with an empty target', '{"target":""}', 1],
  ['for a list with the member', '{"target":["3",7]}', 1],
  ['for others', '{"target":["3"]}', 0],
  ['for a text', '{"target":"7"}', 0],
  ['that is no JSON', 'hello', 0],
  ['that is null', 'null', 0],
  ['that is a number', '123', 0],
  ['that is a list', '[]', 0],
])('a stored chat message %s', (_kind, payload, count) => {
  expect(countChats([{ user_id: '7', payload }], me)).toBe(count);
  expect(countChats([{ user_id: '8', payload }], me)).toBe(0);
});
