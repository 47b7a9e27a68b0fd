import type { SystemBars } from './types';

export type * from './types';

/** A page has no system bars to hide. */
export const systemBars: SystemBars = { onChange: () => () => {}, setMode() {} };
