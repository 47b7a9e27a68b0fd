import type { Slice, World } from '.';
import { type Account, type Parent, password as samplePassword } from './accounts';
import { mailbox, sendCode } from './mailbox';

type Holder = Account | Parent;

const codeLifetime = 15 * 60_000;

declare module '.' {
  interface World {
    /** The passwords that are no longer the sample one. */
    passwords: Map<Holder, string>;
    /** The reset code that was sent last to an address or a number, until it is used. */
    resetCodes: Map<string, { code: string; sentAt: Date }>;
  }
}

export const slice: Slice<'passwords' | 'resetCodes'> = { passwords: () => new Map(), resetCodes: () => new Map() };

export const passwordOf = (world: World, holder: Holder): string => world.passwords.get(holder) ?? samplePassword;

const everybody = (world: World): Holder[] => [...world.parents, ...world.accounts];

/** A new password holds for the whole person: the parent and all accounts with that address. */
export function setPassword(world: World, holder: Holder, password: string): void {
  for (const other of everybody(world)) {
    if (other === holder || (holder.email !== '' && other.email === holder.email)) world.passwords.set(other, password);
  }
}

/** Who has registered this address, or is the registered parent with this phone number. */
export function findRegistered(world: World, emailOrPhone: string): Holder | undefined {
  const email = world.accounts.find(({ phone, email }) => email && phone === emailOrPhone)?.email ?? emailOrPhone;
  return emailOrPhone === '' ? undefined : everybody(world).find((holder) => holder.email === email);
}

export function sendResetCode(world: World, to: string): void {
  sendCode(world, to);
  world.resetCodes.set(to, mailbox(world)[0]!);
}

/** Whether this is the valid code of that address or number. It serves once. */
export function redeemResetCode(world: World, to: string, code: string): boolean {
  const sent = world.resetCodes.get(to);
  const isValid = sent?.code === code && world.now().getTime() - sent.sentAt.getTime() <= codeLifetime;
  return isValid && world.resetCodes.delete(to);
}
