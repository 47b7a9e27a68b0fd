import { openCall, platformCall, refusal, success } from '../core/call';
import { findMember } from '../world/members';
import { findRegistered, passwordOf } from '../world/passwords';
import { accountsOf, familyId, parentOf, platformId, platformRecord } from '../world/platform';

const wrongAccountOrPassword = 106;
/** Signed in, but the account belongs to no family yet. */
const notSetUp = 210;
const noSuchToken = 21;
const notTheirFamily = 106;

export const calls = [
  openCall(
    '/auth/login',
    ['username password device_id type apn_token', 'username password device_id'],
    ({ field, world }) => {
      const signIn = world.tokens.platform;
      const address = findRegistered(world, field('username').toLowerCase())?.email;
      const parent = world.parents.find(({ email }) => email === address);
      const account = parent ? undefined : findMember(world, field('username'))?.account;
      const holder = parent ?? account;
      if (!holder || field('password') !== passwordOf(world, holder)) return refusal(wrongAccountOrPassword);
      if (!account) return success(signIn.issue({ parent }, field('device_id')));
      const owner = parentOf(world, account);
      return { result: owner ? 1 : notSetUp, data: signIn.issue({ account, parent: owner }, field('device_id')) };
    },
  ),

  platformCall('/auth/logout', 'access_token device_id checksum', ({ world, session }) => {
    world.tokens.platform.signOut(world, session.token);
    return success();
  }),

  platformCall(
    '/user/get',
    [
      'access_token language lang region device_id checksum',
      'access_token device_id apn_token',
      'access_token device_id language lang region apn_token',
      'access_token language lang region device_id type apn_token checksum',
    ],
    ({ world, session, origin }) => success(platformRecord(world, session.holder, origin)),
  ),

  platformCall(
    '/family/add_member',
    'access_token device_id relation first_name sex bg_id kid_token family_id language lang region apn_token',
    ({ field, world, session }) => {
      const child = world.tokens.platform.find(field('kid_token'))?.holder.account;
      const { parent } = session.holder;
      if (!child) return refusal(noSuchToken);
      if (!parent || familyId(parent) !== field('family_id')) return refusal(notTheirFamily);
      child.email = parent.email;
      child.firstLogin = false;
      return success(platformId(child));
    },
  ),

  platformCall('/user/swap', 'access_token device_id user_id password', ({ field, world, session }) => {
    const { parent } = session.holder;
    const account = parent && accountsOf(world, parent).find((member) => platformId(member) === field('user_id'));
    if (!account) return refusal(notTheirFamily);
    return success(world.tokens.platform.issue({ account, parent }, field('device_id')));
  }),
];
