import type { Orientation } from './types';

export type * from './types';

/** A window can't be turned: it is as it is. */
export const orientation: Orientation = {
  async lockToPortrait() {},
  async unlockAll() {},
  async lockToLandscape() {},
  name: async () => (window.innerWidth > window.innerHeight ? 'LANDSCAPE-LEFT' : 'PORTRAIT'),
};
