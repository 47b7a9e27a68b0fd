import type { Area } from '../../platform/imageTools';
import type { RootState } from '../../shell';

type Screen = Pick<RootState, 'screenWidth' | 'safeScreenHeight' | 'orientation'>;

/** The square inside which the photo will be cut out, in points of the area below the header. */
export function frameOf({ screenWidth, safeScreenHeight, orientation }: Screen): Area {
  const side = 0.75 * (orientation === 'portrait' ? screenWidth : safeScreenHeight);
  return { x: (screenWidth - side) / 2, y: (safeScreenHeight - side) / 2, width: side, height: side };
}

/** The same square in a capture of that area, which has a pixel density of its own. */
export function frameInPixels(screen: Screen, captureWidth: number): Area {
  const scale = captureWidth / screen.screenWidth;
  const { x, y, width } = frameOf(screen);
  const side = Math.round(width * scale);
  return { x: Math.round(x * scale), y: Math.round(y * scale), width: side, height: side };
}
