import { files } from '../../platform/files';
import { imageTools } from '../../platform/imageTools';
import { type MediaKind, photoPicker } from '../../platform/photoPicker';
import type { PageAccess } from '../pageState';
import { tell } from '../prompts';
import { langPack } from '../texts';
import { whileAwaited } from './whileAwaited';

/** Photos need no more to be read on a screen. */
const widest = 1000;

/** A file's uri; "withdrawn" when the member has changed their mind; nothing when all stays as it is. */
export type Taken = { uri: string } | 'withdrawn' | undefined;

/** The phone may need a moment between its picker and the file, as for a photo that lies in the cloud. */
const whilePicking = <T>(page: PageAccess, work: () => Promise<T>): Promise<T> =>
  page.whileBusy(() => whileAwaited(page, work));

/** Takes a photo or a video for an answer. Without the phone's permission it says so, or asks for it first. */
export async function takeWithCamera(page: PageAccess, kind: MediaKind): Promise<Taken> {
  const permission = kind === 'photo' ? 'photoCamera' : 'videoCamera';
  await new Promise<void>((granted) => page.app._checkMultiplePermissions(permission, granted));
  if (page.closed) return undefined;
  const options = { kind, facing: 'back', ...(kind === 'video' && { seconds: 40 }) } as const;
  const result = await whilePicking(page, () => photoPicker.camera(options));
  if (page.closed) return undefined;
  if (result.didCancel) return 'withdrawn';
  if (result.error !== undefined) {
    return new Promise((resolve) =>
      tell(page.language, langPack[page.language].noPermission, () => resolve('withdrawn')),
    );
  }
  const file = result.assets?.[0];
  if (!file || page.app._validateAlbumPath(permission, result) !== true) return undefined;
  return { uri: kind === 'photo' ? await whilePicking(page, () => smaller(file.uri)) : file.uri };
}

/** A photo from the library goes as it is, and one that isn't chosen changes nothing. */
export async function takeFromLibrary(page: PageAccess, kind: MediaKind): Promise<Taken> {
  const file = (await whilePicking(page, () => photoPicker.library({ kind }))).assets?.[0];
  return file && { uri: file.uri };
}

async function smaller(uri: string): Promise<string> {
  try {
    const { width } = await imageTools.size(uri);
    const resize = { width: Math.min(width, widest) };
    const photo = await imageTools.edit(uri, { resize, format: 'jpeg', quality: 0.8 });
    await files.remove(uri).catch(() => undefined);
    return photo;
  } catch {
    return uri;
  }
}
