import { Image } from 'react-native';
import type { OwnPictureProps } from './types';

/** A picture that comes with the app and is there as soon as the screen is drawn. */
export const OwnPicture = ({ source, side }: OwnPictureProps) => (
  <Image source={source} resizeMode="contain" style={{ width: side, height: side }} />
);
