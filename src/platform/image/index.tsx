/** Images with a disk cache, so that they also show offline. */
export { Image, type ImageProps } from 'expo-image';
