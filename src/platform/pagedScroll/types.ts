import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface PagedScrollHandle {
  scrollTo(x: number, animated?: boolean): void;
}

export interface PagedScrollProps {
  ref?: Ref<PagedScrollHandle>;
  /** Pages of equal width, as wide as the scroll view itself. */
  children: ReactNode;
  /** How far the content is moved when it is first drawn. */
  initialX?: number;
  /** A swipe has come to rest with the content moved so far. */
  onSwipeEnd: (x: number) => void;
  style?: StyleProp<ViewStyle>;
}
