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
