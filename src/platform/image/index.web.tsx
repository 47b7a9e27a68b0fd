import { Image as ExpoImage, type ImageProps } from 'expo-image';
import { displayUri } from '../browserFiles';

export type { ImageProps };

function shown(source: ImageProps['source']): ImageProps['source'] {
  if (typeof source === 'string') return displayUri(source);
  const isRecord = typeof source === 'object' && source !== null && 'uri' in source;
  return isRecord && source.uri ? { ...source, uri: displayUri(source.uri) } : source;
}

/** Shows the files of the browser's phone as well. A mouse that drags a picture moves its list, as a finger does. */
export const Image = ({ source, ...props }: ImageProps) => (
  <ExpoImage draggable={false} {...props} source={shown(source)} />
);

const tile = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' } as const;

/** The key keeps a tile that gets another photo from showing its last picture until the new one has come. */
export const TileImage = ({ uri }: { uri: string }) => (
  <img key={uri} src={uri} alt="" decoding="async" draggable={false} style={tile} />
);
