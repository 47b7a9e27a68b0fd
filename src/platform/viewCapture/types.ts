import type { RefObject } from 'react';
import type { ImageStyle, StyleProp, View } from 'react-native';

export interface ViewCapture {
  /**
   * Draws a view with all that is in it into a PNG file, at the device's pixel density; what nothing covers stays
   * transparent. Gives the uri of a temporary file. On Android the view needs `collapsable={false}`.
   */
  capture(view: RefObject<View | null>): Promise<string>;
}

export interface CapturableImageProps {
  /** The uri of a local picture. */
  uri: string;
  fit: 'cover' | 'contain';
  blur?: number;
  /** How many times its size the picture is drawn at most: it keeps as many pixels as that takes. */
  zoom?: number;
  style?: StyleProp<ImageStyle>;
}
