import type { RefObject } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

/**
 * Moves a list together with its rows: a new one takes effect in the frame that shows the rows rendered with it, and a
 * fling goes on. A phone moves by the difference to the last total, a browser to the offset.
 */
export interface ListShift {
  total: number;
  to: number;
}

export interface ListScrollProps extends Omit<ScrollViewProps, 'onContentSizeChange' | 'style'> {
  scrollRef: RefObject<ScrollView | null>;
  /** It stands upside down; each child turns itself back with `upsideDown`. */
  inverted: boolean;
  onContentHeight: (height: number) => void;
  shift: ListShift;
}
