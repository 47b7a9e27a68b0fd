import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';

/** Images with a disk cache, so that they also show offline. */
export { Image, type ImageProps } from 'expo-image';

/** A remote picture that fills a tile of a grid, cropped, with neither stand-in nor fade. */
export const TileImage = ({ uri }: { uri: string }) => (
  <Image source={{ uri }} alt="" recyclingKey={uri} style={StyleSheet.absoluteFill} />
);
