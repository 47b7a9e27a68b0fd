import { Image } from 'react-native';
import type { OwnPictureProps, PreloadPicture } from './types';

/** A bundled image that shows with the first frame. */
export const OwnPicture = ({ source, side }: OwnPictureProps) => (
  <Image source={source} resizeMode="contain" style={{ width: side, height: side }} />
);

/** A phone has its pictures already. */
export const preloadPicture: PreloadPicture = () => undefined;
