import { isLost } from '../../api';
import { sameId } from '../../lib/sameId';
import { briefly, type Client } from '../../shell';
import { deletePhoto, getPhotos, uploadPhoto } from '../calls';
import type { AlbumParams } from '../params';
import type { AlbumPhoto } from '../records';
import type { SendOutcome } from './runs';
import { describeUpload } from './uploadFile';

/** What the album holds after a lost response. The progress box can't be closed, so a dead connection must not keep it up. */
const storedNow = (client: Client, album: AlbumParams) => getPhotos(client, album, undefined, briefly);

/**
 * Uploads photos to one album. After a lost response the album says whether the photo has arrived: sent again, it would
 * be there twice.
 */
export function photoUploader(client: Client, album: AlbumParams): (uri: string) => Promise<SendOutcome> {
  const before = getPhotos(client, album);
  return async (uri) => {
    const response = await uploadPhoto(client, album.albumId, uri);
    if (!isLost(response)) return response;
    const [known, stored] = [await before, await storedNow(client, album)];
    if (!known || !stored) return { ok: false, isUnknown: true };
    const { baseName } = describeUpload(uri);
    const isNew = (id: (typeof stored)[number]['photo_id']) => !known.some(({ photo_id }) => sameId(photo_id, id));
    return { ok: stored.some(({ photo_id, file_name }) => file_name === baseName && isNew(photo_id)) };
  };
}

/** Deletes one album's photos. After a lost response the album says whether the photo is gone. */
export const photoRemover =
  (client: Client, album: AlbumParams) =>
  async ({ photo_id }: AlbumPhoto): Promise<SendOutcome> => {
    const response = await deletePhoto(client, album.albumId, photo_id);
    if (!isLost(response)) return response;
    const stored = await storedNow(client, album);
    return stored ? { ok: !stored.some((photo) => sameId(photo.photo_id, photo_id)) } : { ok: false, isUnknown: true };
  };
