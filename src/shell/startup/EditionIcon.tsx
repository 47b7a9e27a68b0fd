import { Image } from '../../platform/image';
import { isTabletSize } from '../../lib/tablet';
import type { RootState } from '../rootState';
import { iconShare } from './measure';

type EditionIconProps = Pick<RootState, 'appIconTransparent' | 'screenWidth' | 'screenHeight' | 'orientation'>;

/** The edition's icon in the middle of the start-up screens, at the same place and size on each. */
export function EditionIcon({ appIconTransparent, screenWidth, screenHeight, orientation }: EditionIconProps) {
  const tablet = isTabletSize({ width: screenWidth, height: screenHeight });
  const side = screenWidth * iconShare(tablet, orientation);
  return <Image source={appIconTransparent} contentFit="contain" style={{ width: side, height: side }} />;
}
