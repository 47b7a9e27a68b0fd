import type { PagedRows } from '../../api';
import { wait } from '../../lib/wait';
import type { AIPhoto } from '../records';

export interface LoadedPhotos {
  dataSource: AIPhoto[];
  total: number;
}

export const noPhotos: LoadedPhotos = { dataSource: [], total: 0 };

/** A first page that is shorter than its total is the whole album. */
export const withPage = (held: LoadedPhotos, { rows, total }: PagedRows<AIPhoto>): LoadedPhotos => ({
  dataSource: held.total === 0 ? rows : [...held.dataSource, ...rows],
  total: held.dataSource.length === 0 ? Math.min(total, rows.length) : total,
});

/** The tiles of both grids are 4:3 and fill the screen's width without gaps. */
export function tileSize(screenWidth: number, columns: number) {
  const width = Math.floor(screenWidth) / columns;
  return { width, height: Math.floor((Math.floor(width) * 12) / 16) };
}

interface Counting {
  onCount(count: number): void;
  ping(): void;
  isStale(): boolean;
}

/** The processing animation: it counts the photos and analyses none. */
export async function countPhotos(total: number, { onCount, ping, isStale }: Counting): Promise<void> {
  let count = 0;
  do {
    await wait(150);
    if (isStale()) return;
    if (count % 20 === 0) ping();
    if (count < total) onCount(++count);
  } while (count < total);
  await wait(75);
}
