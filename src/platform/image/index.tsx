/** Pictures that are fetched, kept on the device and shown again without a connection. */
export { Image, type ImageProps } from 'expo-image';
