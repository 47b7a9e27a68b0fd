import { phone } from '../browserPhone';
import { playedSystem } from '../browserSetup';
import type { Haptics, HapticKind, HapticTouch } from './types';

export type * from './types';

/** A browser has no haptics: each one is recorded in `phone.haptics`. */
const play = (what: HapticKind | HapticTouch | number) => void phone.haptics.push(what);

export const haptics: Haptics = {
  ios: playedSystem === 'ios' ? { play } : null,
  android: playedSystem === 'android' ? { play } : null,
  vibrate: play,
};
