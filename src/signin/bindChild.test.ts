import { sampleSettings } from '../../settings/sample';
import type { School } from '../../school/server';
import { startSchool } from '../../school/server';
import { password } from '../../school/world/accounts';
import { clientOf, emptyFamilySession, type RootState } from '../shell';
import { bindChild } from './bindChild';

jest.mock('../platform/files', () => ({}));
jest.mock('../platform/log', () => ({ rnLog: jest.fn() }));
jest.mock('../platform/system', () => ({ system: { os: 'android' } }));

let school: School;
beforeEach(async () => {
  school = await startSchool({ situation: 'address known to the platform' });
});
afterEach(() => school.close());

function client() {
  const { host } = new URL(school.address);
  const state = {
    asyncStorage: emptyFamilySession,
    tamsaplumoAsyncStorage: {},
    deviceId: 'push',
    language: 'zh',
    region: 'hk',
    http: 'http://',
    baseUrl: sampleSettings.familyHost,
    newBaseUrl: { hk: { user: `${host}/gateway/main` } },
    appKey: sampleSettings.gatewayKey,
    appSecret: sampleSettings.gatewaySecret,
  };
  return clientOf({ state: state as RootState });
}

const run = (changes: { child?: string; parentPassword?: string; isStale?: () => boolean } = {}) =>
  bindChild({
    client: client(),
    phone: { deviceId: 'android_fault_phone', type: 'MOBILE' },
    child: { username: changes.child ?? 'newchild', password },
    parent: { username: 'ng@family.example', password: changes.parentPassword ?? password },
    isStale: changes.isStale ?? (() => false),
  });

const sent = () => school.received.map(({ path }) => path);
const everyStep = ['/auth/login', '/user/get', '/auth/login', '/user/get', '/family/add_member'];

test('five steps bring the child into the family, with the fields that the platform wants', async () => {
  expect(await run()).toEqual({ kind: 'success', text: 'addKidSuccess' });
  expect(sent()).toEqual(everyStep);
  expect(school.world.accounts.find(({ login }) => login === 'newchild')?.email).toBe('ng@family.example');
  expect(school.misunderstood).toEqual([]);
});

test('a child of another family is not added', async () => {
  expect(await run({ child: 'lokyi' })).toEqual({ kind: 'error', text: 'kidAlreadyBeenBinded' });
  expect(sent()).toEqual(everyStep.slice(0, 4));
});

test('a wrong password of the parent account', async () => {
  expect(await run({ parentPassword: 'moon' })).toEqual({ kind: 'error', text: 'loginParentFetchError' });
  expect(sent()).toEqual(everyStep.slice(0, 3));
});

test('a child that is in this family already, its id being a number on one side', async () => {
  const data = { token_uid: 2105, family: [{ family_id: 'f1', permit_kid: null }, { permit_kid: '2105' }] };
  school.goWrong('/user/get', { result: 1, data });
  expect(await run()).toEqual({ kind: 'info', text: 'kidJoinedAlready' });
  expect(sent()).toEqual(everyStep.slice(0, 4));
});

test('a parent without a family, whom nobody can be added to', async () => {
  school.goWrong('/user/get', { result: 1, data: { family: [] } });
  expect(await run()).toEqual({ kind: 'error', text: 'addKidFetchError' });
  expect(sent()).toEqual(everyStep.slice(0, 4));
});

test.each([
  ['/auth/login', 'no answer', 'loginKidFetchError', 1],
  ['/user/get', 'server error', 'getKidFetchError', 2],
  ['/user/get', 'no JSON', 'getKidFetchError', 2],
  ['/user/get', { result: 1 }, 'getKidFetchError', 2],
  ['/family/add_member', { result: 24 }, 'addKidFetchError', 5],
] as const)('%s with %o ends in %s', async (path, fault, text, steps) => {
  school.goWrong(path, fault);
  expect(await run()).toEqual({ kind: 'error', text });
  expect(sent()).toEqual(everyStep.slice(0, steps));
});

test.each([
  ['lost answer', false, { kind: 'success', text: 'addKidSuccess' }],
  ['no answer', false, { kind: 'error', text: 'addKidFetchError' }],
  ['lost answer', true, null],
] as const)("the family tells what has become of an addition with '%s'", async (fault, isFamilySilent, outcome) => {
  school.goWrong('/family/add_member', fault);
  const isStale = () => {
    if (isFamilySilent && school.received.length === everyStep.length) school.goWrong('/user/get', 'no answer');
    return false;
  };
  expect(await run({ isStale })).toEqual(outcome);
  school.goRight('/user/get');
  if (outcome === null) expect(await run()).toEqual({ kind: 'success', text: 'kidJoinedAlready' });
});

test('sends nothing more once the screen has closed', async () => {
  await run({ isStale: () => school.received.length === 2 });
  expect(sent()).toEqual(everyStep.slice(0, 2));
});
