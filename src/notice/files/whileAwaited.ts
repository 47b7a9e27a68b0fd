import type { PageAccess } from '../pageState';

/** Holds the signature back while `work` brings a file. */
export async function whileAwaited<T>(page: PageAccess, work: () => Promise<T>): Promise<T> {
  const count = (change: number) => page.change(({ awaitedFiles }) => ({ awaitedFiles: awaitedFiles + change }));
  count(1);
  try {
    return await work();
  } finally {
    count(-1);
  }
}
