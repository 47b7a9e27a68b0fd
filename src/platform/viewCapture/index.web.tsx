import { toBlob } from 'html-to-image';
import { View, type ViewStyle } from 'react-native';
import { keepFile } from '../browserFiles';
import { Image } from '../image';
import type { CapturableImageProps, ViewCapture } from './types';

export type * from './types';

let captured = 0;

export const viewCapture: ViewCapture = {
  async capture({ current }) {
    // On the web a view's ref is its DOM element.
    const content = await toBlob(current as unknown as HTMLElement, { pixelRatio: devicePixelRatio, skipFonts: true });
    if (!content) throw new Error('The view could not be captured.');
    return keepFile(`/tmp/captured/${++captured}.png`, content);
  },
};

/** A picture inside a view that is captured. */
export function CapturableImage({ uri, fit, blur = 0, style }: CapturableImageProps) {
  // A browser blurs the edges into nothing: they lie outside what is seen.
  const beyond = -2 * blur;
  const place = { position: 'absolute', left: beyond, top: beyond, right: beyond, bottom: beyond } as const;
  return (
    <View style={[style as ViewStyle, { overflow: 'hidden' }]}>
      <Image source={{ uri }} alt="" contentFit={fit} blurRadius={blur} style={place} />
    </View>
  );
}
