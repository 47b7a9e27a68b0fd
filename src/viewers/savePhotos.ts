import { lastSegment } from '../lib/lastSegment';
import { withoutQuery } from '../lib/withoutQuery';
import { files, isLocal } from '../platform/files';
import { gallery } from '../platform/gallery';
import { downloadFile } from './files/downloadFile';

/** The app's album in the phone's photo gallery. */
export const galleryAlbum = 'ZurerAzirad';

/** Saves photos into the app's album, one after the other; the first that is refused ends it by a rejection. */
export async function savePhotos(photos: string[]): Promise<void> {
  for (const photo of photos) {
    const uri = withoutQuery(photo);
    if (isLocal(photo)) {
      await gallery.save(uri, 'photo', galleryAlbum);
      continue;
    }
    const name = lastSegment(uri);
    const folder = `${files.folders.temporary}/saving-${Date.now()}`;
    const copy = await downloadFile(photo, folder, name);
    await gallery.save(copy, 'photo', galleryAlbum).finally(() => files.remove(folder));
  }
}
