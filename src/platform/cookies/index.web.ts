import type { Cookies } from './types';

export type * from './types';

/** A page has only those that the browser gives its frame. */
export const cookies: Cookies = { forget: () => undefined };
