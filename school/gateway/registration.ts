import { openCall, platformCall, refusal, success } from '../core/call';
import type { World } from '../world';
import type { Parent } from '../world/accounts';
import { mailbox, sendCode } from '../world/mailbox';
import { findRegistered } from '../world/passwords';

/** An address or a number that can't be one, or a wrong code. */
const refused = 0;
const incomplete = 2;
const noRegistration = 21;
const knownToThePlatform = 206;
const knownToTheFamilyApp = 207;
const tooManyAttempts = 271;

const maxAttempts = 5;

function sendNewCode(world: World, parent: Parent): void {
  sendCode(world, parent.email);
  const wrongAttempts = world.registrations.get(parent)?.wrongAttempts ?? 0;
  world.registrations.set(parent, { code: mailbox(world)[0]!.code, wrongAttempts });
}

/** A parent's registration on the platform. The address is free for others until its code is verified. */
export const calls = [
  openCall(
    '/user/register',
    'email language password region sex first_name relation subscription is_read device_id lang',
    ({ field, world }) => {
      const email = field('email').toLowerCase();
      if (!/^(\d{8,}|[\w.+-]+@[\w-]+(\.[\w-]+)+)$/.test(email)) return refusal(refused);
      if (field('first_name') === '') return refusal(incomplete);
      const known = findRegistered(world, email);
      if (known)
        return refusal(world.parents.some((parent) => parent === known) ? knownToThePlatform : knownToTheFamilyApp);
      const id = String(7100 + world.parents.length + world.registrations.size);
      const parent: Parent = { id, email, name: field('first_name'), sex: field('sex') === 'M' ? 'M' : 'F' };
      world.passwords.set(parent, field('password'));
      sendNewCode(world, parent);
      return success(world.tokens.platform.issue({ parent }, field('device_id')));
    },
  ),

  platformCall('/user/resend', 'access_token device_id', ({ world, session }) => {
    const { parent } = session.holder;
    if (!parent || !world.registrations.has(parent)) return refusal(noRegistration);
    sendNewCode(world, parent);
    return success();
  }),

  platformCall('/user/verify', 'access_token vcode device_id lang', ({ field, world, session }) => {
    const { parent } = session.holder;
    const registration = parent && world.registrations.get(parent);
    if (!registration) return refusal(noRegistration);
    if (field('vcode') !== registration.code) registration.wrongAttempts += 1;
    if (registration.wrongAttempts >= maxAttempts) return refusal(tooManyAttempts);
    if (field('vcode') !== registration.code) return refusal(refused);
    world.registrations.delete(parent);
    world.parents.push(parent);
    return success(parent.id);
  }),
];
