/*
 * Tests signing in, switching accounts, faults made on purpose and the signed gateway, all over
 * HTTP against a real running school. Every test gets a new school, so the complaints, the
 * recorded requests and the used nonces start empty each time. The helpers build forms whose
 * fields stand in the order that a call expects, because the school refuses any other order.
 */
import { ask, askGateway } from './core/ask';
import { type School, startSchool } from './server';
import { password } from './world/accounts';

let school: School;

beforeEach(async () => {
  school = await startSchool();
});
afterEach(() => school.close());

const device = { app_type: 'TAMSA_APP', os: 'IOS', device_id: 'phone-1', version: '17.4' };

/** The fields of a record in the order in which a call wants them. */
const inOrder = (order: string, fields: Record<string, string>) =>
  Object.fromEntries(order.split(' ').map((name) => [name, fields[name] ?? '']));

/**
 * Given fields replace the password or the device's own values, as { app_type: 'KV_APP' } does in
 * the table below. No checksum is passed, so inOrder sends it empty.
 */
const signIn = (username: string, fields: Record<string, string> = {}) =>
  ask(
    school,
    '/api/app/user/login',
    inOrder('username password os app_type device_id version checksum', { username, password, ...device, ...fields }),
  );

interface Member {
  access_token: string;
  display_id: string;
  name: string;
  acc_passport: string;
  school: { name_english: string };
}
const member = (response: { data?: unknown }) => response.data as Member;

const getUser = (accessToken: string) =>
  ask(
    school,
    '/api/app/user/get_user',
    inOrder('accessToken os app_type device_id version checksum', { accessToken, ...device }),
  );

const withToken = (path: string, accessToken: string) => ask(school, path, { accessToken, lang: 'zh', checksum: '' });

test('a family signs in, switches to the other child and signs out', async () => {
  const first = member(await signIn('lokyi'));
  const list = (await withToken('/api/app/user/all_member_list', first.access_token)).data as Record<string, string>[];
  expect(list.map(({ passport, current }) => [passport, current])).toEqual([
    ['lokyi', 'Y'],
    ['lokhim', 'N'],
  ]);

  // Switching takes the display_id from the member list, not the login name, and the token of the
  // member who is signed in now.
  const brother = { accessToken: first.access_token, id: list[1]!['display_id']!, lang: 'zh', ...device };
  const order = 'accessToken id app_type os device_id version lang checksum';
  const second = member(await ask(school, '/api/app/user/changeUser', inOrder(order, brother)));
  expect(second.acc_passport).toBe('lokhim');
  // The app keeps the sign-in's own token for its next start.
  expect(await getUser(first.access_token)).toMatchObject({ result: 1, data: { acc_passport: 'lokyi' } });

  await withToken('/api/app/user/logout', second.access_token);
  expect(await getUser(second.access_token)).toEqual({ result: 21 });
  // Signing out with the second token ends the first one too, although that one still worked after
  // the switch.
  expect(await getUser(first.access_token)).toEqual({ result: 21 });
  expect(school.misunderstood).toEqual([]);
});

test.each([
  ['lokyi', { password: 'wrong' }, 106],
  ['nobody', {}, 106],
  ['noaccess', {}, 21],
  ['leftschool', {}, 107],
  ['LokYi', {}, 1],
  ['chan@family.example', {}, 1],
  ['lokyi@odhill', { app_type: 'OD_APP' }, 1],
  ['lokyi@odhill', { app_type: 'KV_APP' }, 106],
])('a sign-in as %s with %o answers %i', async (username, fields, result) => {
  expect((await signIn(username, fields)).result).toBe(result);
});

test('a form with a field out of place, an unknown path and a wrong value are not understood', async () => {
  // lang stands before accessToken here; the values do not matter, for the order alone is refused.
  const response = await ask(school, '/api/app/user/logout', { lang: 'zh', accessToken: 'x', checksum: '' });
  expect(response.result).toBe(400);
  await ask(school, '/api/app/user/log_out', {});
  await ask(school, '/api/app/user/logout', { accessToken: 'x', lang: 'en', checksum: '' });
  expect(school.misunderstood).toEqual([
    expect.stringContaining('expected the fields "accessToken lang checksum"'),
    expect.stringContaining('there is no such call'),
    expect.stringContaining('lang is "en"'),
  ]);
});

test('a day goes wrong as a test wishes', async () => {
  const path = '/api/app/user/login';
  // Only the next request fails, so the second sign-in works again. The faults below have no count
  // and last until another one or goRight replaces them.
  school.goWrong(path, { result: 21 }, 1);
  expect((await signIn('lokyi')).result).toBe(21);
  expect((await signIn('lokyi')).result).toBe(1);
  school.goWrong(path, 'no answer');
  await expect(signIn('lokyi')).rejects.toThrow('fetch failed');
  // The app sees 'no answer' and 'lost answer' as the same broken connection. The record tells
  // them apart: here no response was made, while in the second case the sign-in succeeded and only
  // its answer was lost.
  expect(school.received.at(-1)!.response).toBeUndefined();
  school.goWrong(path, 'lost answer');
  await expect(signIn('lokyi')).rejects.toThrow('fetch failed');
  expect(school.received.at(-1)!.response).toMatchObject({ result: 1 });
  school.goWrong(path, 'no JSON');
  await expect(signIn('lokyi')).rejects.toThrow('JSON');
  school.goRight();

  const release = school.hold(path);
  const answered: string[] = [];
  // Not awaited yet: waiting here, before release is called, would never end.
  const late = signIn('lokyi').then(() => answered.push('late'));
  // Another path is not held back, so this call finishes first, and the order in the array proves
  // it.
  await getUser('x').then(() => answered.push('other call'));
  release();
  await late;
  expect(answered).toEqual(['other call', 'late']);
});

test('the gateway adds a child to a family', async () => {
  const phone = { device_id: 'd', type: 'MOBILE', apn_token: 'a' };
  // The data is typed never because that fits every type: a token in one call, a whole record in
  // another.
  const call = async (path: string, fields: Record<string, string>) => {
    const response = await askGateway(school, path, fields);
    return (await response.json()) as { result: number; data: never };
  };
  // The child's login answers 210 and not 1, yet its data is still used below as the kid_token.
  const child = await call('/auth/login', { username: 'newchild', password, ...phone });
  const parent = await call('/auth/login', { username: 'lee@family.example', password, ...phone });
  expect([child.result, parent.result]).toEqual([210, 1]);

  const speech = { language: 'zh', lang: 'zh', region: 'hk' };
  // A function, since the record is read twice: for the family_id, and again after the child has
  // been added.
  const record = async () =>
    (await call('/user/get', { access_token: parent.data, ...speech, ...phone, checksum: '' })).data as {
      family: { family_id: string; permit_kid: string | null }[];
    };
  const { family } = await record();
  const added = await call('/family/add_member', {
    access_token: parent.data,
    device_id: 'd',
    relation: 'CHILD',
    first_name: '吳凱晴',
    sex: 'F',
    bg_id: '2',
    kid_token: child.data,
    family_id: family[0]!.family_id,
    ...speech,
    apn_token: 'a',
  });
  expect(added.result).toBe(1);
  expect((await record()).family.map((permit) => permit.permit_kid)).toEqual([null, '2103', '2105']);
  expect(school.misunderstood).toEqual([]);
});

test('the gateway refuses a wrong signature, an old request and a second use of a nonce', async () => {
  // Takes the type of askGateway's fourth parameter, by which a request can differ from a correct
  // one.
  const refused = async (differing: Parameters<typeof askGateway>[3]) => {
    const response = await askGateway(
      school,
      '/auth/logout',
      { access_token: '', device_id: 'd', checksum: '' },
      differing,
    );
    // The message arrives percent-encoded in a header; without that header it becomes an empty
    // string.
    return [response.status, decodeURI(response.headers.get('x-ca-error-message') ?? '')];
  };
  // The first use of the nonce must succeed, or the refusal after it would prove nothing about
  // reuse.
  expect(await refused({ nonce: 'n' })).toEqual([200, '']);
  expect(await refused({ nonce: 'n' })).toEqual([400, 'Nonce Used']);
  expect(await refused({ secret: 'x' })).toEqual([400, expect.stringContaining('Invalid Signature')]);
  // Dated 16 minutes back, which is 960,000 ms.
  expect(await refused({ now: new Date(Date.now() - 16 * 60_000) })).toEqual([400, 'Expired Timestamp']);
});
