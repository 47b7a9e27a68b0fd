import { fetchText, read } from '../../api';
import { settings } from '../../platform/settings';
import type { BookVolume } from './volume';

const found = read.recordOrEmpty({ totalItems: read.number, items: read.list(read.record({})) });

/** The volumes that Google Books has for an ISBN; none after a failure. */
export async function findVolumes(code: string): Promise<BookVolume[]> {
  try {
    const url = `${settings.booksApiAddress}/books/v1/volumes?q=isbn:${encodeURIComponent(code)}`;
    const { body } = await fetchText(url, { headers: { Accept: 'application/json' } });
    const { totalItems, items } = found(JSON.parse(body));
    return totalItems >= 1 ? items : [];
  } catch {
    return [];
  }
}
