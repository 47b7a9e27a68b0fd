import type { FamilySession } from '../shell';
import { emptyFamilySession } from '../shell/records';
import { tilesFor } from './tiles';

const member = (change: Partial<FamilySession> = {}, ...switches: string[]): FamilySession => ({
  ...emptyFamilySession,
  user_type: 'STUDENT',
  resource_status: '-',
  school_info: {
    year_start_date: '2025-09-01',
    year_end_date: '2026-08-31',
    year_id: '1',
    logo: '',
    banner: '',
    setting: Object.fromEntries(switches.map((name) => name.split('=') as [string, string])),
  },
  ...change,
});

const names = (shown: FamilySession, { region = 'hk' as const, ownEdition = true } = {}) =>
  tilesFor({ member: shown, region, ownEdition })
    .map(({ name }) => name)
    .join(' ');

const staff = { user_type: 'STAFF' };

test.each([
  ['no switch at all', member(), 'schoolInfo'],
  ['no school record', member({ school_info: emptyFamilySession.school_info }), 'schoolInfo'],
  ['a switch in small letters, one that is off', member({}, 'video=on', 'album=OFF'), 'video schoolInfo'],
  [
    'a parent with notices, leave and attendance',
    member({}, 'notice=ON', 'attend_request=ON', 'attendance=ON', 'new_notice_report_t=ON', 'attendance_report_t=ON'),
    'notice attendance applyLeave schoolInfo',
  ],
  [
    'staff with the same',
    member(staff, 'notice=ON', 'payment_receipts=ON', 'attend_request=ON', 'attendance=ON', 'attendance_report_t=ON'),
    'notice noticeReceipt noticeReport approveLeave attendanceReport schoolInfo',
  ],
  ['a test kit without a thermometer', member({}, 'temperature=OFF', 'rat=ON'), 'bodyTemperature schoolInfo'],
  [
    "staff of the AI album's school, which also chats",
    member({ ...staff, school_id: '99958892' }),
    'chatting aialbum schoolInfo',
  ],
  ['staff elsewhere', member(staff, 'ai_photo_album_p=ON'), 'schoolInfo'],
  ['a child about to leave for primary school', member({ grade_type_id: '304' }, 'schoolForm=ON'), 'form schoolInfo'],
  ['a grade given as a number', member({ grade_type_id: 303 as never }, 'schoolForm=ON'), 'form schoolInfo'],
  [
    'a parent written in small letters',
    member({ user_type: 'student', grade_type_id: '304' }, 'schoolForm=ON', 'attendance=ON'),
    'attendance schoolInfo',
  ],
  ['resources on the kindergarten platform', member({ resource_status: 'Y' }), 'siblingApp schoolInfo'],
])('%s', (_whom, shown, tiles) => {
  expect(names(shown)).toBe(tiles);
});

test('the application list is for one region, the sibling app for one edition', () => {
  const shown = member({ grade_type_id: '304', resource_status: 'Y' }, 'schoolForm=ON');
  expect(names(shown, { region: 'mo' as 'hk', ownEdition: false })).toBe('schoolInfo');
});
