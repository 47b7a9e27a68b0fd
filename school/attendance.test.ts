import { ask } from './core/ask';
import { type School, startSchool } from './server';
import { lastYearsClasses } from './world/classes';

let school: School;

beforeEach(async () => {
  school = await startSchool({ now: new Date('2026-01-14T10:00:00') });
});
afterEach(() => school.close());

const post = (member: string, name: string, fields: Record<string, string>) =>
  ask(school, `/api/app/school/attendance/${name}`, { accessToken: school.tokenOf(member), ...fields });

test('an empty declaration is kept until a real one replaces it, which stays', async () => {
  const date = '2026-02-03';
  const declare = async (temperature: string, year: object = { year_id: '2025' }) => {
    const form = new FormData();
    const fields = { accessToken: school.tokenOf('szelong'), date, temperature, covid_quick_test: 'NA', ...year };
    for (const [name, value] of Object.entries({ ...fields, checksum: '' })) form.append(name, value);
    await fetch(`${school.address}/family/hk/api/app/school/attendance/update_temperature`, {
      method: 'POST',
      body: form,
    });
    return (await post('szelong', 'get_temperature_list', { lang: 'zh', offset: '0', limit: '9999' })).data;
  };
  const listed = (user_temperature: string) => ({
    total: 1,
    rows: [{ start: date, date, user_temperature, covid_quick_test: 'NA' }],
  });
  expect(await declare('')).toEqual(listed(''));
  expect(await declare('36.5', {})).toEqual(listed('36.5'));
  expect(await declare('38')).toEqual(listed('36.5'));
  expect(school.misunderstood).toEqual([]);
  await declare('', {});
  expect(school.misunderstood).toHaveLength(1);
});

test("last year's pupils are listed under that year, and to staff alone", async () => {
  const pupils = (member: string, year_id: string) =>
    post(member, 'get_student_list', {
      year_id,
      class: lastYearsClasses.bunny.id,
      date: '2025-03-03',
      lang: 'zh',
      checksum: '',
    });
  expect(await pupils('mswong', '2024')).toMatchObject({ data: { total: 14 } });
  expect(await pupils('mswong', '')).toMatchObject({ data: { total: 0 } });
  expect(await pupils('lokyi', '2024')).toEqual({ result: 2 });
});
