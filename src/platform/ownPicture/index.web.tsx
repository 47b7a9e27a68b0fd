import { Asset } from 'expo-asset';
import type { OwnPictureProps } from './types';

/** Other image components load a picture only after they have drawn their frame. */
export const OwnPicture = ({ source, side }: OwnPictureProps) => (
  <img src={Asset.fromModule(source).uri} alt="" width={side} height={side} style={{ objectFit: 'contain' }} />
);
