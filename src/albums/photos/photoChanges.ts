import { isLost } from '../../api';
import { sameId } from '../../lib/sameId';
import { type Client, sendOnce, type SendOutcome } from '../../shell';
import { deletePhoto, getPhotos, isGoneFrom, uploadPhoto } from '../calls';
import type { AlbumParams } from '../params';
import type { AlbumPhoto } from '../records';
import { describeUpload } from './uploadFile';

/**
 * Uploads photos to one album. Each has a name of its own on the phone, which tells whether it has arrived. Where the school
 * has given it another one, only the person can see that: so without a response none is called failed.
 */
export const photoUploader =
  (client: Client, album: AlbumParams) =>
  async (uri: string): Promise<SendOutcome> => {
    const nameOf = (file: string) => describeUpload(file).baseName;
    const hasArrived = async (present: Client) =>
      (await getPhotos(present, album))?.some(({ file_name }) => nameOf(file_name) === nameOf(uri));
    let isUnsure = false;
    const send = async () => {
      const response = await uploadPhoto(client, album.albumId, uri);
      isUnsure = isLost(response);
      return response;
    };
    const outcome = await sendOnce(client, `photo ${album.albumId} ${uri}`, send, hasArrived);
    return outcome === 'failed' && isUnsure ? 'unknown' : outcome;
  };

export const photoRemover =
  (client: Client, album: AlbumParams) =>
  ({ photo_id }: AlbumPhoto): Promise<SendOutcome> => {
    const isGone = async (present: Client) =>
      isGoneFrom(await getPhotos(present, album), (photo) => sameId(photo.photo_id, photo_id));
    return sendOnce(client, `no photo ${photo_id}`, () => deletePhoto(client, album.albumId, photo_id), isGone);
  };
