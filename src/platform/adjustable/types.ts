import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/**
 * Something that fingers turn, as a wheel. A phone's screen readers know it as one value, which a swipe up or down
 * changes by a step; its children are out of their reach. In a browser the children stand for themselves.
 */
export interface AdjustableProps {
  /** What it chooses; may be empty. */
  label: string;
  /** The value in words. */
  value: string;
  onStep: (direction: 1 | -1) => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
