import type { RefObject } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

export interface ListScrollProps extends Omit<ScrollViewProps, 'onContentSizeChange' | 'style'> {
  scrollRef: RefObject<ScrollView | null>;
  /** It stands upside down; each child turns itself back with `upsideDown`. */
  inverted: boolean;
  onContentHeight: (height: number) => void;
}
