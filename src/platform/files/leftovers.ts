import { files } from '.';

/**
 * A library leaves each file that it makes in a folder of the cache. Call the returned function before it makes one: the
 * first call removes those of earlier runs, which nothing waits for any more.
 */
export function leftoversIn(folder: string): () => Promise<void> {
  let removal: Promise<void> | undefined;
  return () => (removal ??= files.remove(`${files.folders.cache}/${folder}`).catch(() => undefined));
}
