import { Image } from 'expo-image';
import type { TileImageProps } from './types';

/** Images with a disk cache, so that they also show offline. */
export { Image, type ImageProps } from 'expo-image';

/** A picture that fills the view around it; cheap enough for every tile of a grid. */
export const TileImage = ({
  uri,
  width = '100%',
  height = '100%',
  fit = 'cover',
  label,
  fades,
  onLoad,
}: TileImageProps) => (
  <Image
    source={{ uri }}
    alt={label ?? ''}
    contentFit={fit}
    recyclingKey={uri}
    transition={fades ? 150 : null}
    {...(onLoad && { onLoad })}
    style={{ position: 'absolute', top: 0, left: 0, width, height }}
  />
);
