import { phone } from '../browserPhone';
import type { Orientation } from './types';

export type * from './types';

const hold = (turning: typeof phone.turning) => async () => {
  phone.turning = turning;
};

/** A browser window can't be locked: the lock is only recorded. */
export const orientation: Orientation = {
  lockToPortrait: hold('portrait'),
  unlockAll: hold('free'),
  lockToLandscape: hold('landscape'),
  name: async () => (window.innerWidth > window.innerHeight ? 'LANDSCAPE-LEFT' : 'PORTRAIT'),
};
