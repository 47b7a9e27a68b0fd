import type { ChatConversation } from '../../shell';
import type { ChatGroupMember } from '../calls';
import { infoOf, smallPhoto } from '../photos';
import { conversationRows, _reformatData } from './conversations';
import { timeLabel } from './timeLabel';

jest.mock('../../platform/settings', () => ({ settings: { storageHost: 'https://oss', assetsHost: 'https://stock' } }));

const group = (topic: string, name: string, more = {}) =>
  ({ topic, name, type: '3', tag: '', is_class_teacher: 'Y', ...more }) as ChatConversation;

test("a teacher's groups stand by level, grade and cleaned name", () => {
  const grades = Object.entries({ 1: 'K1', 2: '高班', 3: '幼班' }).map(([id, title]) => ({ id, title }));
  const groups = [
    group('1-9', '高班高班A'),
    group('2-2', '高班B'),
    group('3-1', 'K1C'),
    group('4-3', '幼班B'),
    group('5-1', 'K1A'),
    group('6-1', 'no role', { is_class_teacher: 'N' }),
    group('7-1', 'no class', { type: '2' }),
  ];
  const sections = _reformatData(conversationRows(groups, grades));
  expect(sections.map(({ title, data }) => `${title}: ${data.map(({ name }) => name)}`)).toEqual([
    'K1: A,C',
    '幼班: B',
    '高班: B',
    ': 高班A',
  ]);
});

test.each([
  ['2024-03-01 11:59:59', '今早11:59'],
  ['2024-03-01 12:00:00', '今午12:00'],
  ['2024-03-01 18:00:00', '今晚18:00'],
  ['2024-02-29 07:05:00', '昨早07:05'],
  ['2024-02-28 07:05:00', '2024/02/28'],
  ['0000-00-00 00:00:00', ''],
])('%s reads %j', (time, label) => {
  expect(timeLabel(time, '2024-03-01', 'zh')).toBe(label);
});

test('a room gets the parents as they are, and the staff in charge with their photos set right', () => {
  const crop = '?x-oss-process=face';
  const group_member = [
    { tag: 'STUDENT', user_photo: `male.jpg${crop}` },
    { tag: '', user_photo: 'office.jpg' },
    { tag: '', is_class_teacher: 'Y', user_photo: `male.jpg${crop}` },
    { tag: 'X', is_admin: 'Y', user_photo: 'female.jpg' },
    { is_grade_master: 'Y', user_photo: `https://oss/assets/resources/resource/uploadfiles/upload/${crop}` },
  ] as Partial<ChatGroupMember>[] as ChatGroupMember[];
  expect(infoOf({ name: '', group_member }).group_member.map(({ tag, user_photo }) => `${tag} ${user_photo}`)).toEqual([
    `STUDENT male.jpg${crop}`,
    'TEACHER female.jpg',
    'TEACHER male.jpg',
    'TEACHER https://stock/images/common/student_list/female.jpg',
  ]);
  expect(['https://oss/a.jpg', 'https://oss.other/a.jpg'].map(smallPhoto)).toEqual([
    'https://oss/a.jpg!small',
    'https://oss.other/a.jpg',
  ]);
});
