/*
 * Tests the school's roll and the calls that list its years, grades, classes and pupils. Each test
 * starts a school of its own with the clock set to January 2026, which makes 2025-2026 the current
 * year, and closes it afterwards. Requests go through one helper that sends the fields in a given
 * order, because the order is part of what a call accepts. What the school could not make sense of
 * gathers in `misunderstood`, which some tests check at the end.
 */
import { ask } from './core/ask';
import { type School, startSchool } from './server';
import { classes, lastYearsClasses } from './world/classes';
import { accountNamed, allPupils, classNumber, classOf, pupilsOf, teachersOf } from './world/roll';

let school: School;

beforeEach(async () => {
  school = await startSchool({ now: new Date('2026-01-14T10:00:00') });
});
afterEach(() => school.close());

/**
 * Sends exactly the fields named in `order`: a value that is not named there is dropped, and a
 * name without a value goes out empty, as `checksum` does. Only the response's data comes back.
 */
async function get(path: string, order: string, values: Record<string, string> = {}) {
  const all: Record<string, string> = { accessToken: school.tokenOf('mswong'), lang: 'english', ...values };
  const fields = Object.fromEntries(order.split(' ').map((name) => [name, all[name] ?? '']));
  return (await ask(school, `/api/app/${path}`, fields)).data;
}

test('the roll has distinct people, a teacher for every class, and pupils who have moved up', () => {
  const { world } = school;
  for (const key of ['id', 'login', 'name', 'nameSimplified', 'nameEnglish'] as const) {
    expect(new Set(world.accounts.map((account) => account[key])).size).toBe(world.accounts.length);
  }
  // The last class has no pupils, yet the next check wants a teacher for it as well.
  expect(world.year.classes.map((one) => pupilsOf(world, one).length)).toEqual([20, 12, 25, 14, 24, 10, 0]);
  expect(world.year.classes.filter((one) => teachersOf(world, one).length === 0)).toEqual([]);
  // These must occur among the phones, in any order and beside others. An empty one and "N/A" are
  // among them, so a phone cannot be relied on to be a number.
  expect(pupilsOf(world, classes.butterfly).map(({ phone }) => phone)).toEqual(
    expect.arrayContaining(['55502101', '', 'N/A', '20170901', '20180012']),
  );

  const lokyi = accountNamed(world, 'lokyi');
  expect(classOf(world, lokyi, world.lastYear)).toBe(lastYearsClasses.duckling);
  expect(classOf(world, accountNamed(world, 'lokhim'), world.lastYear)).toBeUndefined();
  // Class numbers start at 1, the list of pupils at 0.
  expect(pupilsOf(world, classes.butterfly)[classNumber(world, lokyi)! - 1]).toBe(lokyi);
  expect(allPupils(world, world.lastYear)).toHaveLength(73);
});

test('each year has grades and classes of its own; without a year, the current one is meant', async () => {
  expect(await get('school/info/get_year', 'accessToken lang checksum')).toEqual([
    { id: '2025', name: '2025-2026', start_date: '2025-09-01', end_date: '2026-08-31', status: 'CURRENT' },
    { id: '2024', name: '2024-2025', start_date: '2024-09-01', end_date: '2025-08-31', status: 'PAST' },
  ]);
  expect(await get('school/info/get_grade', 'accessToken year_id lang checksum', { year_id: '2024' })).toEqual([
    { id: '21', title: 'K1' },
    { id: '22', title: 'K2' },
  ]);
  // No year is sent, and the class found is one of the current year. Its titles are in simplified
  // characters because of `cn`.
  expect(await get('school/info/get_class', 'accessToken checksum lang', { lang: 'cn' })).toContainEqual({
    id: '511',
    grade_id: 31,
    grade_name: '幼儿班',
    title: '小鸭班',
  });
  // An unknown year gives an empty list and, as the next line shows, does not count as a
  // misunderstanding.
  expect(await get('user/get_class', 'accessToken year_id lang', { year_id: '1999' })).toEqual([]);
  expect(school.misunderstood).toEqual([]);
});

test('pupils come in pages, and only in the year of their class', async () => {
  const butterflies = { year_id: '2025', class_id: '521', limit: '20' };
  const order = 'accessToken year_id class_id limit checksum lang';
  const first = await get('school/info/get_student', order, butterflies);
  expect(first).toHaveLength(20);
  expect(first).toContainEqual({ student_id: '52101', student_name: 'Chan Lok Yi', user_id: '2101' });
  // The class exists, but not in this year, so the answer is empty and not the pupils of the
  // class.
  expect(await get('school/info/get_student', order, { ...butterflies, year_id: '2024' })).toEqual([]);

  const paged = 'accessToken lang year_id class_id offset limit sort search checksum';
  // Offset 24 of 25 pupils leaves one row, the last by name, while `total` still counts the whole
  // class.
  expect(await get('school/info/get_student_list', paged, { ...butterflies, offset: '24', sort: 'name' })).toEqual({
    total: 25,
    rows: [{ user_id: expect.any(String), name: expect.stringMatching(/^Y/) }],
  });
});

// A form belongs to its path: `accessToken checksum lang` is right for `get_class` above and wrong
// for `get_grade` here.
test.each([
  ['school/info/get_year', 'accessToken lang'],
  ['user/get_year', 'accessToken lang checksum'],
  ['school/info/get_grade', 'accessToken checksum lang'],
  ['school/info/get_class', 'accessToken year_id lang checksum'],
  ['school/info/get_student', 'accessToken year_id class_id offset limit lang'],
])('%s does not take "%s", which no screen sends', async (path, order) => {
  await get(path, order);
  expect(school.misunderstood).toEqual([expect.stringContaining('expected the fields')]);
});
