import { emptyFamilySession, type MemberEntry } from '../shell/records';
import { memberName } from './members';

const me = { ...emptyFamilySession, id: '7', name: 'from the sign-in' };

test("the member's name comes from the list of accounts when it is there", () => {
  const listed = { id: '7', name: 'from the list' } as MemberEntry;
  expect(memberName(me, [{ ...listed, id: '8' }, listed])).toBe('from the list');
  expect(memberName(me, [])).toBe('from the sign-in');
});
