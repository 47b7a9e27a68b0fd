import type { Slice } from '.';
import type { Parent } from './accounts';

/** A parent who has registered on the platform, and has yet to enter the code. */
export interface Registration {
  code: string;
  wrongAttempts: number;
}

declare module '.' {
  interface World {
    registrations: Map<Parent, Registration>;
  }
}

export const slice: Slice<'registrations'> = { registrations: () => new Map() };
