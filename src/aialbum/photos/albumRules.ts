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

/** One row of a grid: its photos from the position `start` on. */
export interface TileRow {
  kind: 'tiles';
  start: number;
  photos: AIPhoto[];
}

/** A list measures each of its items at every step of a fling, so it gets whole rows and not single tiles. */
export const tileRows = (photos: AIPhoto[], columns: number): TileRow[] =>
  Array.from({ length: Math.ceil(photos.length / columns) }, (_, row) => {
    const start = row * columns;
    return { kind: 'tiles', start, photos: photos.slice(start, start + columns) };
  });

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
