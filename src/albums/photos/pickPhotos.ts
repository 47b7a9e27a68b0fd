import { withScheme } from '../../lib/withScheme';
import { isNotPermitted, photoPicker } from '../../platform/photoPicker';
import type { AppHandle } from '../../shell';
import { tell } from './runs';
import { gridTexts } from './texts';

/** Takes one photo; nothing when the person cancels, or the camera or its photo can't be used. */
export async function takePhoto(app: AppHandle): Promise<string | undefined> {
  const result = await photoPicker.camera({ kind: 'photo', facing: 'front' });
  if (isNotPermitted(result.error)) {
    const { language } = app.state;
    void tell(gridTexts[language].hints, gridTexts[language].noMediaPermission, language);
  }
  return app._validateAlbumPath('photoCamera', result) && withScheme(result.assets?.[0]?.uri ?? '');
}

/**
 * The URIs in the order in which they were picked; none after a cancel, or when the library fails, which it says. Photos from
 * the cloud take a while.
 */
export async function pickPhotos(app: AppHandle, limit = 20): Promise<string[]> {
  const result = await photoPicker.library({ kind: 'photo', limit });
  // The files themselves are taken as they are.
  if (result.error !== undefined) app._validateAlbumPath('photoAlbum', result);
  return result.assets?.map(({ uri }) => uri) ?? [];
}
