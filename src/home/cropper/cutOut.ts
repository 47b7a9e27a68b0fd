import type { RefObject } from 'react';
import type { View } from 'react-native';
import { lastSegment } from '../../lib/lastSegment';
import { files } from '../../platform/files';
import type { FormFile } from '../../platform/formFile';
import { imageTools } from '../../platform/imageTools';
import { viewCapture } from '../../platform/viewCapture';
import type { RootState } from '../../shell';
import { frameInPixels } from './frame';

/** The finished photo. */
export interface CutOut extends FormFile {
  /** In bytes. */
  size: number;
}

const photoSide = 1000;

/** Makes a photo of what lies inside the frame. Of the files on the way only the photo's own is left. */
export async function cutOut(view: RefObject<View | null>, root: Readonly<RootState>): Promise<CutOut> {
  const capture = await viewCapture.capture(view);
  try {
    const { width } = await imageTools.size(capture);
    const uri = await imageTools.edit(capture, {
      crop: frameInPixels(root, width),
      resize: { width: photoSide, height: photoSide },
      format: 'png',
    });
    return { uri, name: lastSegment(uri), type: 'image/png', size: await files.size(uri) };
  } finally {
    await files.remove(capture).catch(() => undefined);
  }
}
