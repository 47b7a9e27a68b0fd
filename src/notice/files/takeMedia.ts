import { files } from '../../platform/files';
import { imageTools } from '../../platform/imageTools';
import { isNotPermitted, type MediaKind, photoPicker } from '../../platform/photoPicker';
import type { PageAccess } from '../pageState';
import { tell } from '../prompts';
import { langPack } from '../texts';
import { whileAwaited } from './whileAwaited';

/** Photos need no more to be read on a screen. */
const widest = 1000;

/** In bytes: the school takes no larger files. */
const largest = 5_000_000;

/** The phone may need a moment between its picker and the file, as for a photo that lies in the cloud. */
const whilePicking = <T>(page: PageAccess, work: () => Promise<T>): Promise<T> =>
  page.whileBusy(() => whileAwaited(page, work));

/** Says why there is no file. Resolves with nothing, once that was read. */
const tellError = (page: PageAccess, error: string): Promise<undefined> => {
  const { noPermission, uploadFail } = langPack[page.language];
  const text = isNotPermitted(error) ? noPermission : uploadFail;
  return new Promise((resolve) => tell(page.language, text, () => resolve(undefined)));
};

/**
 * Takes a photo or a video for an answer, and returns its uri; nothing when none was taken. Without the phone's permission
 * it says so, or asks for it first.
 */
export async function takeWithCamera(page: PageAccess, kind: MediaKind): Promise<string | undefined> {
  const permission = kind === 'photo' ? 'photoCamera' : 'videoCamera';
  const isPermitted = await new Promise<boolean>((resolve) =>
    page.app._checkMultiplePermissions(
      permission,
      () => resolve(true),
      () => resolve(false),
    ),
  );
  if (!isPermitted || page.closed) return undefined;
  const options = { kind, facing: 'back', ...(kind === 'video' && { seconds: 40 }) } as const;
  const result = await whilePicking(page, () => photoPicker.camera(options));
  if (result.didCancel || page.closed) return undefined;
  if (result.error !== undefined) return tellError(page, result.error);
  const file = result.assets?.[0];
  if (!file || page.app._validateAlbumPath(permission, result) !== true) return undefined;
  return kind === 'photo' ? whilePicking(page, () => smaller(file.uri)) : file.uri;
}

/** A file from the library goes as it is, unless it is a photo that the school would refuse. */
export async function takeFromLibrary(page: PageAccess, kind: MediaKind): Promise<string | undefined> {
  const { assets, error } = await whilePicking(page, () => photoPicker.library({ kind }));
  if (page.closed) return undefined;
  if (error !== undefined) return tellError(page, error);
  const uri = assets?.[0]?.uri;
  if (uri === undefined || kind === 'video') return uri;
  return whilePicking(page, async () => ((await files.size(uri).catch(() => 0)) > largest ? smaller(uri) : uri));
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
