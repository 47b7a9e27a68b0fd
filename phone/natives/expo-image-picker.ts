import type { ImagePickerOptions, ImagePickerResult } from 'expo-image-picker';
import { sampleFile } from '../support/disk';
import { expoModule, granted } from '../support/native';

/** The person picks one photo, or one video where only videos are asked for. */
async function pick({ mediaTypes }: ImagePickerOptions): Promise<ImagePickerResult> {
  const fileName = String(mediaTypes) === 'videos' ? 'balloons.mp4' : 'kite.jpg';
  const uri = sampleFile(fileName, 'ImagePicker');
  return { canceled: false, assets: [{ uri, fileName, width: 1200, height: 900 }] };
}

export const imagePicker = expoModule('ExponentImagePicker', {
  requestCameraPermissionsAsync: jest.fn(async () => granted),
  launchCameraAsync: jest.fn(pick),
  launchImageLibraryAsync: jest.fn(pick),
});
