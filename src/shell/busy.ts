import type { RootAccess } from './contract';

/** Either flag of the shared state shows the busy overlay. */
export type BusyFlag = 'isRefreshing' | 'isLoading';

type Root = Pick<RootAccess, 'merge' | 'write'>;

const holdsByRoot = new WeakMap<Root, Set<{ flag: BusyFlag }>>();

/**
 * Shows the busy overlay until the returned function is called. Operations may overlap: it goes when the last of them
 * has released it. A screen has `this.holdBusy()`, which also ends with the screen.
 */
export function holdBusy(root: Root, flag: BusyFlag = 'isRefreshing'): () => void {
  const holds = holdsByRoot.get(root) ?? new Set();
  holdsByRoot.set(root, holds);
  const isHeld = () => [...holds].some((other) => other.flag === flag);
  const hold = { flag };
  if (!isHeld()) {
    // A guard that reads the flag holds for a second touch in the same turn.
    root.write({ [flag]: true });
    root.merge({ [flag]: true });
  }
  holds.add(hold);
  return () => {
    if (holds.delete(hold) && !isHeld()) root.merge({ [flag]: false });
  };
}

/** Runs `work` and releases the hold afterwards, also when it throws. */
export async function releaseAfter<T>(release: () => void, work: () => Promise<T>): Promise<T> {
  try {
    return await work();
  } finally {
    release();
  }
}

/** Shows the busy overlay while `work` runs. */
export const whileBusy = <T>(root: Root, work: () => Promise<T>, flag?: BusyFlag): Promise<T> =>
  releaseAfter(holdBusy(root, flag), work);

/** Takes the overlay away, as a tap on it does. What held it goes on, and no longer keeps it up for later operations. */
export function dismissBusy(root: Root): void {
  holdsByRoot.get(root)?.clear();
  root.merge({ isLoading: false, isRefreshing: false });
}
