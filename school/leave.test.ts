import { ask } from './core/ask';
import { type School, startSchool } from './server';
import { statusOf } from './world/attendance';
import { accountNamed } from './world/roll';

let school: School;

beforeEach(async () => {
  school = await startSchool({ now: new Date('2026-01-14T10:00:00') });
});
afterEach(() => school.close());

const post = (member: string, name: string, fields: Record<string, string> = {}) =>
  ask(school, `/api/app/school/attendance/${name}`, {
    accessToken: school.tokenOf(member),
    _id: '6001',
    ...fields,
    checksum: '',
  });

const state = () => school.world.leaveRequests.find(({ id }) => id === 6001)?.state;

test('staff alone decide a request, and a decided one can no longer be cancelled', async () => {
  expect(await post('lokyi', 'approval', { action: 'accept' })).toEqual({ result: 2 });
  expect(state()).toBe('pending');
  expect(await post('mswong', 'approval', { action: 'accept' })).toMatchObject({ result: 1 });
  expect(await post('lokyi', 'delete_request')).toEqual({ result: 2 });
  expect(state()).toBe('accept');
  expect(school.misunderstood).toEqual([]);
});

test('the days of a leave stand in the register while it is granted', async () => {
  const statuses = () =>
    ['08', '09', '11', '12'].map((day) =>
      statusOf(school.world, accountNamed(school.world, 'lokyi'), `2026-02-${day}`),
    );
  const before = statuses();
  await post('mswong', 'approval', { action: 'accept' });
  expect(statuses()).toEqual(['no_roll_call', 'personal_leave', 'personal_leave', 'no_roll_call']);
  await post('mswong', 'approval', { action: 'reject' });
  expect(statuses()).toEqual(before);
});
