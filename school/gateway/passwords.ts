import { type ApiResult, type Asked, Misunderstanding, openCall, platformCall, refusal, success } from '../core/call';
import type { Account, Parent } from '../world/accounts';
import { findRegistered, passwordOf, redeemResetCode, sendResetCode, setPassword } from '../world/passwords';

/** An unknown address, a wrong code or a wrong old password. */
const refused = 0;
const sameAsBefore = 208;

const recipient = ({ field }: Asked) => field('input').trim().toLowerCase();

function takeNewPassword({ world, field }: Asked, holder: Account | Parent): ApiResult {
  const isSame = passwordOf(world, holder) === field('password');
  setPassword(world, holder, field('password'));
  return isSame ? { result: sameAsBefore } : success();
}

/** Each call has two forms: the account editor's, then the password wizard's. */
export const calls = [
  openCall('/user/send_reset', ['checksum email tel input', 'input email tel checksum'], (asked) => {
    const { field, world } = asked;
    const [named, other] = field('input').includes('@') ? (['email', 'tel'] as const) : (['tel', 'email'] as const);
    if (field(named) !== field('input') || field(other) !== '') throw new Misunderstanding(`input belongs in ${named}`);
    if (!findRegistered(world, recipient(asked))) return refusal(refused);
    sendResetCode(world, recipient(asked));
    return success();
  }),

  openCall(
    '/user/reset_password',
    ['input device_id lang checksum vcode password', 'input vcode password checksum'],
    (asked) => {
      const holder = findRegistered(asked.world, recipient(asked));
      if (!holder || !redeemResetCode(asked.world, recipient(asked), asked.field('vcode'))) return refusal(refused);
      return takeNewPassword(asked, holder);
    },
  ),

  platformCall(
    '/user/update_password',
    [
      'access_token family_id language lang region device_id checksum old_password password',
      'access_token device_id old_password password checksum',
    ],
    (asked) => {
      const holder = asked.session.holder.account ?? asked.session.holder.parent;
      if (!holder || passwordOf(asked.world, holder) !== asked.field('old_password')) return refusal(refused);
      return takeNewPassword(asked, holder);
    },
  ),
];
