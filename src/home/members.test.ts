import { emptyFamilySession, type MemberEntry } from '../shell/records';
import { countChats, memberName } from './members';

const me = { ...emptyFamilySession, id: '7', name: 'from the sign-in' };

test.each([
  ['without a target', '{}', 1],
  ['with an empty target', '{"target":""}', 1],
  ['for a list with the member', '{"target":["3","7"]}', 1],
  ['for others', '{"target":["3"]}', 0],
  ['for a text', '{"target":"7"}', 0],
  ['that is no record', 'hello', 0],
  ['of nothing', 'null', 0],
])('a stored chat message %s', (_kind, payload, count) => {
  expect(countChats([{ user_id: '7', payload }], me)).toBe(count);
  expect(countChats([{ user_id: '8', payload }], me)).toBe(0);
});

test("the member's name comes from the list of accounts when it is there", () => {
  const listed = { id: '7', name: 'from the list' } as MemberEntry;
  expect(memberName(me, [{ ...listed, id: '8' }, listed])).toBe('from the list');
  expect(memberName(me, [])).toBe('from the sign-in');
});
