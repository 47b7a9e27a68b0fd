/**
 * A queue for changes to one stored value: each starts when the one before has ended, so that none works on a stale
 * copy. A change that fails stops nobody behind it.
 */
export function serialQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return <T>(change: () => Promise<T>): Promise<T> => {
    const next = last.then(change, change);
    last = next.catch(() => undefined);
    return next;
  };
}
