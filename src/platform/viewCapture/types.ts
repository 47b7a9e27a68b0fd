import type { RefObject } from 'react';
import type { ImageStyle, StyleProp, View } from 'react-native';

export interface ViewCapture {
  /**
   * Renders a view and its children into a PNG file, at the device's pixel density; what nothing covers stays
   * transparent. Returns the URI of a temporary file. On Android the view needs `collapsable={false}`.
   */
  capture(view: RefObject<View | null>): Promise<string>;
}

export interface CapturableImageProps {
  /** The URI of a local image. */
  uri: string;
  fit: 'cover' | 'contain';
  blur?: number;
  /** The largest scale at which the image is shown: it is decoded with enough pixels for that. */
  zoom?: number;
  style?: StyleProp<ImageStyle>;
}
