import { Asset } from 'expo-asset';
import type { OwnPictureProps } from './types';

/** Other image components start loading only after their first render. */
export const OwnPicture = ({ source, side }: OwnPictureProps) => (
  <img src={Asset.fromModule(source).uri} alt="" width={side} height={side} style={{ objectFit: 'contain' }} />
);
