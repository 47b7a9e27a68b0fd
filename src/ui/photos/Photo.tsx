import { useRef } from 'react';
import { withoutQuery } from '../../lib/withoutQuery';
import { isLocal } from '../../platform/files';
import { FittedPhoto, type FittedPhotoProps } from '../../platform/image';

/**
 * A photo by its address. What follows "?" in a local one tells apart the pictures that a file has held: it belongs to
 * the name under which the picture is remembered, not to the file's.
 */
const photoSource = (address: string) =>
  isLocal(address) ? { uri: withoutQuery(address), cacheKey: address } : { uri: address };

export interface PhotoProps extends Pick<FittedPhotoProps, 'size' | 'enlarged'> {
  address: string;
  onFail: () => void;
}

/** A photo that is fitted into a size, for something that can draw it larger. It fails only while nothing of it is shown. */
export function Photo({ address, onFail, ...fitted }: PhotoProps) {
  const isShown = useRef(false);
  return (
    <FittedPhoto
      {...fitted}
      source={photoSource(address)}
      onLoad={() => void (isShown.current = true)}
      onError={() => !isShown.current && onFail()}
    />
  );
}
