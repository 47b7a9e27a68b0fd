import {
  CameraType,
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerControllerQualityType,
  UIImagePickerPreferredAssetRepresentationMode,
  UIImagePickerPresentationStyle,
} from 'expo-image-picker';
import { StatusBar } from 'react-native';
import { files } from '../files';
import { leftoversIn } from '../files/leftovers';
import { imageTools } from '../imageTools';
import { notPermitted } from './notPermitted';
import type { MediaOptions, PhotoPicker, PickerResult } from './types';

export { isNotPermitted } from './notPermitted';
export type * from './types';

const optionsFor = ({ kind, quality = 1 }: MediaOptions): ImagePickerOptions => ({
  mediaTypes: kind === 'photo' ? 'images' : 'videos',
  quality,
  presentationStyle: UIImagePickerPresentationStyle.FULL_SCREEN,
});

/** So long a slow phone may need to show its picker, in milliseconds. */
const opening = 2000;
let openedAt = 0;

const removeLeftovers = leftoversIn('ImagePicker');

async function toResult(picking: () => Promise<ImagePickerResult>): Promise<PickerResult> {
  // For a second tap iOS would put another picker over the first. One that it can't show never reports back.
  if (Date.now() - openedAt < opening) return { didCancel: true };
  openedAt = Date.now();
  try {
    await removeLeftovers();
    const { canceled, assets } = await picking();
    return canceled ? { didCancel: true } : { assets };
  } catch (error) {
    // Up to Android 9 the library asks for the storage as well before it opens the camera.
    const isRefusal = (error as { code?: string }).code === 'ERR_USER_REJECTED_PERMISSIONS';
    return { error: isRefusal ? notPermitted : String(error) };
  } finally {
    openedAt = 0;
    // An iPhone's camera may leave the status bar hidden.
    StatusBar.setHidden(false);
  }
}

/**
 * Many Android phones keep their photos as HEIC, which other phones and browsers don't open. At full quality the library
 * copies such a photo as it is, and names the copy ".jpeg".
 */
async function asJpeg(photo: ImagePickerAsset): Promise<ImagePickerAsset> {
  if (!photo.uri.endsWith('.jpeg') || /jpe?g$/i.test(photo.mimeType ?? 'jpeg')) return photo;
  try {
    const uri = await imageTools.edit(photo.uri, { format: 'jpeg', quality: 0.9 });
    await files.remove(photo.uri);
    return { ...photo, uri };
  } catch {
    return photo;
  }
}

async function withJpegs(result: ImagePickerResult): Promise<ImagePickerResult> {
  if (result.canceled) return result;
  const assets: ImagePickerAsset[] = [];
  // One by one: a photo takes much memory.
  for (const photo of result.assets) assets.push(await asJpeg(photo));
  return { ...result, assets };
}

export const photoPicker: PhotoPicker = {
  camera: ({ facing, seconds, videoQuality, ...media }) =>
    toResult(async () => {
      const { granted } = await requestCameraPermissionsAsync();
      if (!granted) throw new Error(notPermitted);
      return launchCameraAsync({
        ...optionsFor(media),
        cameraType: facing === 'front' ? CameraType.front : CameraType.back,
        ...(seconds !== undefined && { videoMaxDuration: seconds }),
        ...(videoQuality === 'medium' && { videoQuality: UIImagePickerControllerQualityType.Medium }),
      });
    }),
  library: ({ limit = 1, ...media }) =>
    toResult(async () => {
      const result = await launchImageLibraryAsync({
        ...optionsFor(media),
        // iOS hands over HEIC otherwise, which our viewers don't open. The native default is not the documented one.
        ...(media.kind === 'photo' && {
          preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
        }),
        // Else iOS fails on a video that it keeps in the cloud only.
        shouldDownloadFromNetwork: true,
        allowsMultipleSelection: limit > 1,
        selectionLimit: limit,
        orderedSelection: limit > 1,
      });
      // A photo of less quality is a JPEG already.
      return media.quality === undefined || media.quality === 1 ? withJpegs(result) : result;
    }),
};
