import { defaultTimeout, read } from '../../api';
import { settings } from '../../platform/settings';
import type { BookVolume } from './volume';

const found = read.recordOrEmpty({ totalItems: read.number, items: read.list(read.record({})) });

/** The volumes that Google Books has for an ISBN; none after a failure. */
export async function findVolumes(code: string): Promise<BookVolume[]> {
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(), defaultTimeout);
  try {
    const response = await fetch(`${settings.booksApiAddress}/books/v1/volumes?q=isbn:${encodeURIComponent(code)}`, {
      headers: { Accept: 'application/json' },
      signal: request.signal,
    });
    const { totalItems, items } = found(await response.json());
    return totalItems >= 1 ? items : [];
  } catch {
    return [];
  } finally {
    clearTimeout(timer);
  }
}
