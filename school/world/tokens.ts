import { randomBytes } from 'node:crypto';
import type { Slice, World } from '.';
import type { Member } from './members';
import type { PlatformUser } from './platform';

export interface Session<Holder> {
  token: string;
  holder: Holder;
  /** The `device_id` under which it was asked for. */
  device: string;
}

/**
 * The tokens that one back end has given out.
 *
 * A token speaks for its holder until it is signed out. Another token for the same device, as an account switch gives
 * one, does not end it: the app keeps the sign-in's own token for its next start.
 */
class Tokens<Holder> {
  private sessions = new Map<string, Session<Holder>>();

  issue(holder: Holder, device: string): string {
    // Ends in "==" and mostly holds a "+" or a "/": a form that forgets to encode it arrives broken.
    const token = randomBytes(64).toString('base64');
    this.sessions.set(token, { token, holder, device });
    return token;
  }

  find(token: string): Session<Holder> | undefined {
    return this.sessions.get(token);
  }

  /** Where such holders are signed in. */
  devicesOf(matches: (holder: Holder) => boolean): Set<string> {
    return new Set([...this.sessions.values()].filter(({ holder }) => matches(holder)).map(({ device }) => device));
  }

  /** Signs the token's whole device out, or that token alone. */
  signOut({ habits }: World, token: string) {
    const device = this.sessions.get(token)?.device;
    const isAlone = habits.signOut === 'ends one token';
    for (const session of this.sessions.values()) {
      if (isAlone ? session.token === token : session.device === device) this.sessions.delete(session.token);
    }
  }

  /** No token is known any more, as after a long holiday. */
  forget() {
    this.sessions.clear();
  }
}

declare module '.' {
  interface World {
    tokens: { family: Tokens<Member>; platform: Tokens<PlatformUser> };
  }
}

export const slice: Slice<'tokens'> = { tokens: () => ({ family: new Tokens(), platform: new Tokens() }) };
