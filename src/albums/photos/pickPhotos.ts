import { withScheme } from '../../lib/withScheme';
import { photoPicker } from '../../platform/photoPicker';
import type { AppHandle } from '../../shell';
import { tell } from './runs';
import { gridTexts } from './texts';

/** Takes one photo; nothing when the person cancels, or the camera or its photo can't be used. */
export async function takePhoto(app: AppHandle): Promise<string | undefined> {
  const result = await photoPicker.camera({ kind: 'photo', facing: 'front' });
  if (result.error?.includes('permissions not granted')) {
    const { language } = app.state;
    void tell(gridTexts[language].hints, gridTexts[language].noMediaPermission, language);
  }
  const photo = result.assets?.[0];
  return photo && app._validateAlbumPath('photoCamera', result) && withScheme(photo.uri);
}

/** The URIs in the order in which they were picked; none after a cancel or an error. Photos from the cloud take a while. */
export async function pickPhotos(limit = 20): Promise<string[]> {
  const { assets = [] } = await photoPicker.library({ kind: 'photo', limit });
  return assets.map(({ uri }) => uri);
}
