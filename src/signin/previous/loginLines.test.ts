import type { ListedLogin } from '../../shell';
import { loginLines } from './loginLines';

const named = (english: string) => ({ zh: '', cn: '', english });

const pupil: ListedLogin = {
  date: '',
  accPassport: 'lokyi',
  userType: 'STUDENT',
  userPhoto: '',
  userName: named('Chan Lok Yi'),
  schoolName: named('Maple'),
  gradeName: named('K1'),
  className: named('K1A'),
  classType: 'AM',
};

test.each<[Partial<ListedLogin>, object]>([
  [{}, { member: 'Chan Lok Yi (lokyi)', school: 'Maple', schoolClass: 'K1A (AM)' }],
  [{ className: named('Bunny') }, { schoolClass: 'K1Bunny (AM)' }],
  [{ className: named('A K1 K1') }, { schoolClass: 'K1A  K1 (AM)' }],
  [{ userType: 'STAFF' }, { schoolClass: '' }],
  [{ classType: '' }, { schoolClass: 'K1A' }],
  [{ gradeName: named('') }, { schoolClass: 'K1A (AM)' }],
  [{ userName: named('') }, { member: '(lokyi)' }],
])('%j', (change, lines) => {
  expect(loginLines({ ...pupil, ...change }, 'english')).toMatchObject(lines);
});
