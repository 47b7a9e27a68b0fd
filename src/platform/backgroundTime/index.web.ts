import type { FinishInBackground } from './types';

export type * from './types';

/** A browser's page goes on. */
export const finishInBackground: FinishInBackground = (request) => request;
