import { wait } from '../../lib/wait';

/** Waits a random whole number of seconds, from one up to `most`, so that many phones don't ask at the same moment. */
export const pauseUpTo = (most: number): Promise<void> => wait(1000 * (1 + Math.floor(Math.random() * most)));
