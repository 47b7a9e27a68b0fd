import { readFile } from '../browserFiles';
import { phone } from '../browserPhone';
import type { Gallery } from './types';

export type * from './types';

export const gallery: Gallery = {
  async save(uri, kind, album) {
    const content = readFile(uri);
    if (phone.gallery.length >= phone.galleryRoom) throw new Error('The gallery has no room left.');
    phone.gallery.push({ uri, kind, ...(album !== undefined && { album }), size: content.size });
  },
};
