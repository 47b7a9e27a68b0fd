import { isTabletSize } from '../../lib/tablet';
import { OwnPicture } from '../../platform/ownPicture';
import type { RootState } from '../rootState';
import { iconShare } from './measure';

type EditionIconProps = Pick<RootState, 'appIconTransparent' | 'screenWidth' | 'screenHeight' | 'orientation'>;

/** The edition's icon in the middle of the start-up screens, at the same place and size on each. */
export function EditionIcon({ appIconTransparent, screenWidth, screenHeight, orientation }: EditionIconProps) {
  const tablet = isTabletSize({ width: screenWidth, height: screenHeight });
  return <OwnPicture source={appIconTransparent} side={screenWidth * iconShare(tablet, orientation)} />;
}
