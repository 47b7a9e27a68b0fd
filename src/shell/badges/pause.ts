import { wait } from '../../lib/wait';

/** Waits a random whole number of seconds, from one up to `most`, so that many phones don't ask at the same moment. */
export const pauseUpTo = (most: number): Promise<void> => wait(1000 * (1 + Math.floor(Math.random() * most)));

const longestPause = 15;

/**
 * A count that got no response is unknown: it is made again after a minute, unless a newer one has begun by then. While
 * the school stays silent the pause grows: `lost` counts were lost in a row before this one.
 */
export async function repeatLater(isNewest: () => boolean, lost: number, count: () => Promise<void>): Promise<void> {
  await wait(60_000 * Math.min(2 ** lost, longestPause));
  if (isNewest()) await count();
}
