import { extensionOf } from '../../lib/extensionOf';
import type { GalleryKind, GalleryListing } from './types';

const extensions: Record<GalleryKind, string[]> = { photo: ['jpg', 'jpeg', 'png'], video: ['mp4', 'mov', '3gp'] };

const batchSize = 200;

type ReadBatch = (offset: number, limit: number) => Promise<{ id: string; filename: string | null }[]>;

/** The gallery can't be asked for a file type, so it is read in batches until one more than `count` is found. */
export async function listNewest(kind: GalleryKind, count: number, readBatch: ReadBatch): Promise<GalleryListing> {
  const uris: string[] = [];
  for (let offset = 0; uris.length <= count; offset += batchSize) {
    const batch = await readBatch(offset, batchSize);
    const fitting = batch.filter(({ filename }) => extensions[kind].includes(extensionOf(filename ?? '')));
    uris.push(...fitting.map(({ id }) => id));
    if (batch.length < batchSize) break;
  }
  return { uris: uris.slice(0, count), hasMore: uris.length > count };
}
