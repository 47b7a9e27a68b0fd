import { type School, startSchool } from '../../school/server';
import type { ApiResponse } from '../api';
import { type Client, clientOf } from '../shell/client';
import { emptyFamilySession } from '../shell/records';
import type { RootState } from '../shell/rootState';
import { testRoot } from '../shell/testRoot';
import * as directory from '.';

let school: School;
let client: Client;

beforeEach(async () => {
  school = await startSchool({ now: new Date('2026-01-14T10:00:00') });
  const root = testRoot({
    http: 'http://',
    region: 'hk',
    baseUrl: { hk: `${new URL(school.address).host}/family/hk` } as RootState['baseUrl'],
    language: 'english',
    asyncStorage: { ...emptyFamilySession, access_token: school.tokenOf('mswong') },
    tamsaplumoAsyncStorage: {},
  });
  client = clientOf(root);
});
afterEach(() => school.close());

async function dataOf<Data>(request: Promise<ApiResponse<Data>>): Promise<Data> {
  const response = await request;
  if (!response.ok) throw new Error(`${response.reason}: ${school.misunderstood.join()}`);
  return response.data;
}

const lastSent = () =>
  school.received
    .at(-1)!
    .fields.map(([name]) => name)
    .join(' ');

test.each(['lang checksum', 'checksum lang'] as const)('years, asked for with "%s"', async (order) => {
  const years = await dataOf(directory.schoolYears(client, order));
  expect(lastSent()).toBe(`accessToken ${order}`);
  expect(directory.currentYear(years.toReversed())).toMatchObject({ id: '2025', start_date: '2025-09-01' });
});

test('every form brings the grades or classes of the year that it names', async () => {
  for (const request of [
    directory.schoolGrades(client, 'lang year_id checksum', 2024),
    directory.schoolGrades(client, 'year_id checksum lang', 2024),
    directory.schoolGrades(client, 'year_id lang checksum', 2024),
    directory.userGrades(client, 2024),
  ]) {
    expect((await dataOf(request)).map(({ title }) => title)).toEqual(['K1', 'K2']);
  }
  for (const request of [
    directory.schoolClasses(client, 'lang year_id checksum', '2024'),
    directory.schoolClasses(client, 'year_id checksum lang', '2024'),
    directory.userClasses(client, '2024'),
  ]) {
    expect((await dataOf(request)).map(({ id }) => id)).toEqual(['411', '412', '421', '422']);
  }
  const classes = await dataOf(directory.schoolClassesWithoutYear(client));
  expect(classes.map(directory.classLabel)).toContain('K3Whale Class');
  expect(await dataOf(directory.userYears(client))).toHaveLength(2);
});

test('the pupils of a class, whole and in pages', async () => {
  const butterflies = { yearId: '2025', classId: 521 };
  for (const order of ['year_id class_id limit checksum lang', 'year_id class_id limit offset lang'] as const) {
    expect(await dataOf(directory.schoolStudents(client, order, butterflies))).toHaveLength(25);
  }
  const { total, rows } = await dataOf(directory.studentListPage(client, butterflies, 20));
  expect([total, rows.length]).toEqual([25, 5]);
});

test('a class without an id is left out, and one without names stays', async () => {
  const data = [null, { title: 'No id' }, { id: 12, title: 1, grade_name: null }];
  school.goWrong('/api/app/school/info/get_class', { result: 1, data });
  expect(await dataOf(directory.schoolClassesWithoutYear(client))).toEqual([
    { id: 12, title: '1', grade_id: '', grade_name: '' },
  ]);
});
