import { wait } from '../../lib/wait';

/** Waits a random whole number of seconds, from one up to `most`, so that many phones don't ask at the same moment. */
export const pauseUpTo = (most: number): Promise<void> => wait(1000 * (1 + Math.floor(Math.random() * most)));

/** A count that got no response is unknown: it is made again after a minute, unless a newer one has begun by then. */
export async function repeatLater(isNewest: () => boolean, count: () => Promise<void>): Promise<void> {
  await wait(60_000);
  if (isNewest()) await count();
}
