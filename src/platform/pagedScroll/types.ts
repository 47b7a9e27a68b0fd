import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface PagedScrollHandle {
  scrollTo(x: number, animated?: boolean): void;
}

export interface PagedScrollProps {
  ref?: Ref<PagedScrollHandle>;
  /** Pages of equal width, as wide as the scroll view itself. */
  children: ReactNode;
  /** The initial content offset. */
  initialX?: number;
  /** A swipe has settled at this content offset. */
  onSwipeEnd: (x: number) => void;
  style?: StyleProp<ViewStyle>;
}
