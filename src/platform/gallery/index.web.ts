import { readFile } from '../browserFiles';
import { phone } from '../browserPhone';
import { listNewest } from './listNewest';
import type { Gallery } from './types';

export type * from './types';

export const gallery: Gallery = {
  list: (kind, count) =>
    listNewest(kind, count, async (offset, limit) =>
      phone.galleryFiles.slice(offset, offset + limit).map((uri) => ({ id: uri, filename: uri })),
    ),
  fileOf: async (uri) => uri,
  maySavePhotos: async () => phone.permissions.WRITE_EXTERNAL_STORAGE !== 'denied',
  async save(uri, kind, album) {
    const content = readFile(uri);
    if (phone.gallery.length >= phone.galleryRoom) throw new Error('The gallery has no room left.');
    phone.gallery.push({ uri, kind, ...(album !== undefined && { album }), size: content.size });
  },
};
