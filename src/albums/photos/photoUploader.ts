import { isLost } from '../../api';
import { sameId } from '../../lib/sameId';
import type { Client } from '../../shell';
import { getPhotos, uploadPhoto } from '../calls';
import type { AlbumParams } from '../params';
import { describeUpload } from './uploadFile';

interface UploadOutcome {
  ok: boolean;
  /** The response was lost, and so was the album's that would tell. */
  isUnknown?: boolean;
}

/**
 * Uploads photos to one album. After a lost response the album says whether the photo has arrived: sent again, it would
 * be there twice.
 */
export function photoUploader(client: Client, album: AlbumParams): (uri: string) => Promise<UploadOutcome> {
  const before = getPhotos(client, album);
  return async (uri) => {
    const response = await uploadPhoto(client, album.albumId, uri);
    if (!isLost(response)) return response;
    const [known, stored] = [await before, await getPhotos(client, album)];
    if (!known || !stored) return { ok: false, isUnknown: true };
    const { baseName } = describeUpload(uri);
    const isNew = (id: (typeof stored)[number]['photo_id']) => !known.some(({ photo_id }) => sameId(photo_id, id));
    return { ok: stored.some(({ photo_id, file_name }) => file_name === baseName && isNew(photo_id)) };
  };
}
