import { useState } from 'react';
import { ResumableZoom } from 'react-native-zoom-toolkit';
import { withoutQuery } from '../../lib/withoutQuery';
import { isLocal } from '../../platform/files';
import { FittedPhoto } from '../../platform/image';

/**
 * A photo by its address. What follows "?" in a local one tells apart the pictures that a file has held: it belongs to
 * the name under which the picture is remembered, not to the file's.
 */
export const photoSource = (address: string) =>
  isLocal(address) ? { uri: withoutQuery(address), cacheKey: address } : { uri: address };

interface ZoomablePhotoProps {
  address: string;
  /** The photo is fitted into this size. */
  size: { width: number; height: number };
  /** How many times the fitted size it can be drawn up to. */
  maxScale: number;
}

/** One photo that a pinch draws larger. */
export function ZoomablePhoto({ address, size, maxScale }: ZoomablePhotoProps) {
  const [enlarged, setEnlarged] = useState(false);
  const enlarge = () => setEnlarged(true);
  return (
    <ResumableZoom maxScale={maxScale} onPinchStart={enlarge} onDoubleTapStart={enlarge}>
      <FittedPhoto source={photoSource(address)} size={size} enlarged={enlarged} />
    </ResumableZoom>
  );
}
