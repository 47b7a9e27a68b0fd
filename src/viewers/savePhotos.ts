import { lastSegment } from '../lib/lastSegment';
import { withoutQuery } from '../lib/withoutQuery';
import { files, isLocal } from '../platform/files';
import { gallery } from '../platform/gallery';
import { rnLog } from '../platform/log';
import { downloadFile } from './files/downloadFile';

/** The app's album in the phone's photo gallery. */
export const galleryAlbum = 'ZurerAzirad';

/** Saves photos into the app's album, one after the other, until one fails. Returns those that are not saved. */
export async function savePhotos(photos: string[]): Promise<string[]> {
  for (const [index, photo] of photos.entries()) {
    try {
      await savePhoto(photo);
    } catch (error) {
      rnLog('savePhotos', String(error));
      return photos.slice(index);
    }
  }
  return [];
}

async function savePhoto(photo: string): Promise<void> {
  if (isLocal(photo)) return gallery.save(withoutQuery(photo), 'photo', galleryAlbum);
  const folder = `${files.folders.temporary}/saving-${Date.now()}`;
  const copy = await localCopy(photo, folder);
  await gallery.save(copy, 'photo', galleryAlbum).finally(() => files.remove(folder));
}

/** A picture inside a notice may be a `data:` url, which has no file name and which a phone can't download. */
async function localCopy(url: string, folder: string): Promise<string> {
  const [head, type] = /^data:image\/(\w+)[^,]*;base64,/.exec(url) ?? [];
  if (head === undefined) return downloadFile(url, folder, lastSegment(withoutQuery(url)));
  const file = `${folder}/${Date.now()}.${type}`;
  await files.write(file, decodeURIComponent(url.slice(head.length)).replace(/\s/g, ''), 'base64');
  return file;
}
