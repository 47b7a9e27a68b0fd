import { readFile } from '../browserFiles';
import { phone } from '../browserPhone';
import type { Gallery } from './types';

export type * from './types';

export const gallery: Gallery = {
  async save(address, kind, album) {
    const content = readFile(address);
    if (phone.gallery.length >= phone.galleryRoom) throw new Error('The gallery has no room left.');
    phone.gallery.push({ address, kind, ...(album !== undefined && { album }), size: content.size });
  },
};
