import { memberCall, openCall, refusal, success } from '../core/call';
import { accountsOfPerson, displayId, findMember, memberEntry, memberRecord } from '../world/members';
import { passwordOf, setPassword } from '../world/passwords';
import { childrenOf, parentOf } from '../world/platform';

const wrongAccountOrPassword = 106;

export const calls = [
  openCall('/api/app/user/login', 'username password os app_type device_id version checksum', (asked) => {
    const { field, world, origin } = asked;
    const member = findMember(world, field('username'), field('app_type'));
    if (!member || field('password') !== passwordOf(world, member.account)) return refusal(wrongAccountOrPassword);
    const { refusal: code } = member.account;
    if (code !== undefined && code !== 1) return refusal(code);
    const token = code === 1 ? '' : world.tokens.family.issue(member, field('device_id'));
    return success(memberRecord(world, member, token, origin));
  }),

  memberCall('/api/app/user/get_user', 'accessToken os app_type device_id version checksum', (asked) => {
    const { world, session, origin } = asked;
    // A phone may get another push token from one start to the next.
    session.device = asked.field('device_id');
    return success(memberRecord(world, session.holder, session.token, origin));
  }),

  memberCall('/api/app/user/all_member_list', 'accessToken lang checksum', ({ world, session, origin, lang }) =>
    success(
      accountsOfPerson(world, session.holder.account).map((account) =>
        memberEntry(session.holder, account, origin, lang),
      ),
    ),
  ),

  memberCall(
    '/api/app/user/changeUser',
    'accessToken id app_type os device_id version lang checksum',
    ({ field, world, session, origin }) => {
      const account = accountsOfPerson(world, session.holder.account).find((other) => displayId(other) === field('id'));
      if (!account) return refusal(wrongAccountOrPassword);
      const member = { ...session.holder, account };
      return success(memberRecord(world, member, world.tokens.family.issue(member, field('device_id')), origin));
    },
  ),

  memberCall('/api/app/user/logout', 'accessToken lang checksum', ({ world, session }) => {
    world.tokens.family.signOut(world, session.token);
    return success();
  }),

  memberCall('/api/app/user/update_passwd', 'accessToken old_passwd passwd checksum', ({ field, world, session }) => {
    const { account } = session.holder;
    if (field('old_passwd') !== passwordOf(world, account)) return refusal(wrongAccountOrPassword);
    setPassword(world, account, field('passwd'));
    return success();
  }),

  // A member's token for one of the kindergarten platform, and one of the platform's for a member's.
  memberCall(
    '/api/app/user/gen_access_token',
    ['accessToken device_id lang language checksum', 'accessToken device_id checksum'],
    ({ field, world, session }) => {
      const { account } = session.holder;
      const user = { account, parent: parentOf(world, account) };
      return success(world.tokens.platform.issue(user, field('device_id')));
    },
  ),
  openCall('/api/app/user/get_kid_token', 'access_token device_id checksum', ({ field, world }) => {
    const user = world.tokens.platform.find(field('access_token'))?.holder;
    const account = user?.account ?? (user?.parent && childrenOf(world, user.parent)[0]);
    return account
      ? success(world.tokens.family.issue({ account, schoolCode: '' }, field('device_id')))
      : refusal(wrongAccountOrPassword);
  }),
];
