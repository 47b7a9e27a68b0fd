import {
  CameraType,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
  UIImagePickerPresentationStyle,
} from 'expo-image-picker';
import { StatusBar } from 'react-native';
import type { MediaKind, PhotoPicker, PickerResult } from './types';

export type * from './types';

const optionsFor = (kind: MediaKind): ImagePickerOptions => ({
  mediaTypes: kind === 'photo' ? 'images' : 'videos',
  quality: 1,
  presentationStyle: UIImagePickerPresentationStyle.FULL_SCREEN,
});

async function toResult(picking: () => Promise<ImagePickerResult>): Promise<PickerResult> {
  try {
    const { canceled, assets } = await picking();
    return canceled ? { didCancel: true } : { assets };
  } catch (error) {
    return { error: String(error) };
  } finally {
    // An iPhone's camera may leave the status bar hidden.
    StatusBar.setHidden(false);
  }
}

export const photoPicker: PhotoPicker = {
  camera: ({ kind, facing, seconds }) =>
    toResult(async () => {
      const { granted } = await requestCameraPermissionsAsync();
      if (!granted) throw new Error('Camera permissions not granted.');
      return launchCameraAsync({
        ...optionsFor(kind),
        cameraType: facing === 'front' ? CameraType.front : CameraType.back,
        ...(seconds !== undefined && { videoMaxDuration: seconds }),
      });
    }),
  library: ({ kind, limit = 1 }) =>
    toResult(() =>
      launchImageLibraryAsync({
        ...optionsFor(kind),
        // iOS hands over HEIC otherwise, which our viewers don't open. The native default is not the documented one.
        ...(kind === 'photo' && {
          preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
        }),
        allowsMultipleSelection: limit > 1,
        selectionLimit: limit,
        orderedSelection: limit > 1,
      }),
    ),
};
