import { Image } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { uriOf } from '../files';
import type { CapturableImageProps, ViewCapture } from './types';

export type * from './types';

export const viewCapture: ViewCapture = {
  capture: async (view) => uriOf(await captureRef(view, { format: 'png', quality: 1, result: 'tmpfile' })),
};

/**
 * A picture inside a view that is captured. The app's usual pictures lie in the graphics memory on Android, where a
 * capture can't read them.
 */
export function CapturableImage({ uri, fit, blur = 0, zoom = 1, style }: CapturableImageProps) {
  // Android alone reads these, and React Native's types don't know them all.
  const sharpness = { resizeMethod: 'resize', resizeMultiplier: zoom, fadeDuration: 0 } as const;
  return <Image source={{ uri }} resizeMode={fit} blurRadius={blur} style={style} {...sharpness} />;
}
