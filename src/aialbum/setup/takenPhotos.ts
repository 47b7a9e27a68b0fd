import { wait } from '../../lib/wait';
import { files, uriOf } from '../../platform/files';
import { gallery } from '../../platform/gallery';
import { imageTools } from '../../platform/imageTools';
import { rnLog } from '../../platform/log';
import { galleryAlbum } from '../galleryAlbum';
import { type Pose, poses } from '../records';

/** The URI of each pose's compressed photo; empty until it is taken. */
export type TakenPhotos = Record<`${Pose}Taken`, string>;

export const nothingTaken: TakenPhotos = { frontTaken: '', leftTaken: '', rightTaken: '' };

/** None when all three are taken. */
export const currentPose = (taken: TakenPhotos): Pose | undefined => poses.find((pose) => !taken[`${pose}Taken`]);

const maxWidth = 1500;

/** Keeps the camera's photo in the gallery, and returns the URI of a compressed copy. Nothing on a failure. */
export async function keepPhoto(cameraFile: string): Promise<string | undefined> {
  const path = `${files.folders.temporary}/photo_${Date.now()}.${cameraFile.split('.').at(-1)}`;
  const uri = uriOf(path);
  try {
    await files.move(cameraFile, path);
    // A parent who refuses the gallery can be set up all the same.
    await gallery.save(uri, 'photo', galleryAlbum).catch((error) => rnLog('keepPhoto', String(error)));
    const { width } = await imageTools.size(uri);
    const resize = width > maxWidth && { resize: { width: maxWidth } };
    const compressed = await imageTools.edit(uri, { ...resize, format: 'jpeg', quality: 0.8 });
    rnLog('CompressResult', compressed);
    await wait(1000);
    rnLog('photoPath', path);
    return (await files.exists(path)) ? compressed : undefined;
  } catch (error) {
    rnLog('keepPhoto', String(error));
    return undefined;
  } finally {
    await files.remove(path).catch(() => undefined);
  }
}
