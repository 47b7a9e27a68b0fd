import { emptyFamilySession } from '../records';
import { reasonToCount } from './watchGroupChat';

jest.mock('../../platform/settings', () => ({ settings: {} }));

const member = (fields: object, groupChat?: string) => ({
  ...emptyFamilySession,
  id: '1',
  user_type: 'STAFF',
  school_info: {
    ...emptyFamilySession.school_info,
    setting: { ...(groupChat && { group_communication: groupChat }) },
  },
  ...fields,
});
const teacher = member({}, 'on');
const nobody = emptyFamilySession;

test.each([
  ['a teacher signs in', nobody, teacher, 'active', 'other member'],
  ['a parent signs in', nobody, member({ user_type: 'STUDENT' }, 'ON'), 'active', undefined],
  ['the school has no group chat', nobody, member({}, 'OFF'), 'active', undefined],
  ['the switch is missing', nobody, member({}), 'active', undefined],
  ['the switch is missing, the school is listed', nobody, member({ school_id: 901 }), 'active', 'other member'],
  ['the app comes back', teacher, teacher, 'background', 'came back'],
  ['something else changes', teacher, teacher, 'active', undefined],
  ['the teacher signs out', teacher, nobody, 'active', undefined],
] as const)('%s', (_what, before, next, appState, reason) => {
  const change = [
    { asyncStorage: before, appState },
    { asyncStorage: next, appState: 'active' },
  ] as const;
  expect(reasonToCount(...change, ['901'])).toBe(reason);
});
