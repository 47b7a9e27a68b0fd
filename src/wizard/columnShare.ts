import { isTabletSize } from '../lib/tablet';
import type { RootState } from '../shell';

export type ScreenMeasures = Pick<RootState, 'screenWidth' | 'screenHeight' | 'orientation'>;

/** A form's width as a share of the screen's. */
export function columnShare({ screenWidth, screenHeight, orientation }: ScreenMeasures): number {
  const tablet = isTabletSize({ width: screenWidth, height: screenHeight });
  if (orientation === 'portrait') return tablet ? 1 / 2 : 5 / 6;
  return tablet ? 1 / 3 : 1 / 2;
}
