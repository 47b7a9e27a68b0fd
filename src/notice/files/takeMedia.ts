import { files } from '../../platform/files';
import { imageTools } from '../../platform/imageTools';
import { type MediaKind, photoPicker } from '../../platform/photoPicker';
import type { AppHandle } from '../../shell';
import { showAlert } from '../../ui';
import { langPack } from '../texts';

/** Photos need no more to be read on a screen. */
const widest = 1000;

/** A file's address; "withdrawn" when the member has changed their mind; nothing when all stays as it is. */
export type Taken = { address: string } | 'withdrawn' | undefined;

/** Takes a photo or a video for an answer. Without the phone's permission it says so, or asks for it first. */
export async function takeWithCamera(app: AppHandle, kind: MediaKind): Promise<Taken> {
  const permission = kind === 'photo' ? 'photoCamera' : 'videoCamera';
  await new Promise<void>((granted) => app._checkMultiplePermissions(permission, granted));
  const answer = await photoPicker.camera({ kind, facing: 'back', ...(kind === 'video' && { seconds: 40 }) });
  await app.mergeAsync({ isRefreshing: false });
  if (answer.didCancel) return 'withdrawn';
  if (answer.error !== undefined) {
    const { message, noPermission, iGotIt } = langPack[app.state.language];
    return new Promise((resolve) =>
      showAlert({
        title: message,
        message: noPermission,
        buttons: [{ text: iGotIt, onPress: () => resolve('withdrawn') }],
      }),
    );
  }
  const file = answer.assets?.[0];
  if (!file || app._validateAlbumPath(permission, answer) !== true) return undefined;
  return { address: kind === 'photo' ? await smaller(file.uri) : file.uri };
}

/** A photo from the library goes as it is, and one that isn't chosen changes nothing. */
export async function takeFromLibrary(kind: MediaKind): Promise<Taken> {
  const file = (await photoPicker.library({ kind })).assets?.[0];
  return file && { address: file.uri };
}

async function smaller(address: string): Promise<string> {
  try {
    const { width } = await imageTools.size(address);
    const resize = { width: Math.min(width, widest) };
    const photo = await imageTools.edit(address, { resize, format: 'jpeg', quality: 0.8 });
    await files.remove(address).catch(() => undefined);
    return photo;
  } catch {
    return address;
  }
}
