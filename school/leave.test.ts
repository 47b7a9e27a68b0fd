import { ask } from './core/ask';
import { type School, startSchool } from './server';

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
