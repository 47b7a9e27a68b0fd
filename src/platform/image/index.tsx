import { Image } from 'expo-image';
import type { TileImageProps } from './types';

/** Images with a disk cache, so that they also show offline. */
export { Image, type ImageProps } from 'expo-image';

/** A remote picture that fills a tile of a grid, cropped, with neither stand-in nor fade. */
export const TileImage = ({ uri, width = '100%', height = '100%' }: TileImageProps) => (
  <Image source={{ uri }} alt="" recyclingKey={uri} style={{ position: 'absolute', width, height }} />
);
