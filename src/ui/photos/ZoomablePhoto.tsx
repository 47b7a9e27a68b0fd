import { useState } from 'react';
import { ResumableZoom } from 'react-native-zoom-toolkit';
import { LoadFailure } from '../LoadFailure';
import { Photo } from './Photo';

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
  const [failed, setFailed] = useState('');
  const enlarge = () => setEnlarged(true);
  if (failed === address) return <LoadFailure what="photo" onRetry={() => setFailed('')} />;
  return (
    <ResumableZoom maxScale={maxScale} onPinchStart={enlarge} onDoubleTapStart={enlarge}>
      <Photo key={address} address={address} size={size} enlarged={enlarged} onFail={() => setFailed(address)} />
    </ResumableZoom>
  );
}
