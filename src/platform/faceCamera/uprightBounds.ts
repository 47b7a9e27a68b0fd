import type { SystemName } from '../system/types';
import type { Bounds, CameraPosition } from './types';

interface FaceInFrame {
  /** In pixels. */
  bounds: Bounds;
  frameWidth: number;
  frameHeight: number;
}

/**
 * A detector's box, from 0 to 1 of the upright frame. Android's frames are upright already. Those of iOS lie on their
 * side: the back camera's wants a quarter turn clockwise, the front camera's a flip over its diagonal.
 */
export function uprightBounds(face: FaceInFrame, os: SystemName, position: CameraPosition): Bounds {
  const { bounds, frameWidth, frameHeight } = face;
  const [x, width] = [bounds.x / frameWidth, bounds.width / frameWidth];
  const [y, height] = [bounds.y / frameHeight, bounds.height / frameHeight];
  if (os === 'android') return { x, y, width, height };
  return { x: position === 'back' ? 1 - y - height : y, y: x, width: height, height: width };
}
