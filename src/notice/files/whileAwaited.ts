import { reload } from '../fetchNotice';
import type { PageAccess } from '../pageState';

/** Holds the signature back while `work` brings a file, or takes one away. */
export async function whileAwaited<T>(page: PageAccess, work: () => Promise<T>): Promise<T> {
  const count = (change: number, done?: () => void) =>
    page.change(({ awaitedFiles }) => ({ awaitedFiles: awaitedFiles + change }), done);
  count(1);
  // A reload that has begun before knows nothing of the file.
  page.begin('reload');
  try {
    return await work();
  } finally {
    count(-1, () => page.isReloadDue && void reload(page));
  }
}
