import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface PullToRefreshProps {
  /** The list is being fetched again: the spinner shows. */
  refreshing: boolean;
  onRefresh: () => void;
  color: string;
  /** Given by the list in which it stands. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}
