import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** What a screen may choose of the indicator; each system shows its own share of it. */
export interface PullLook {
  /** iOS: a text under the spinner. */
  title?: string;
  titleColor?: string;
  /** Android: the spinner's colours, one for each turn, and the colour of the disc behind it. */
  colors?: string[];
  progressBackgroundColor?: string;
}

export interface PullToRefreshProps extends PullLook {
  /** The list is being fetched again: the spinner shows. */
  refreshing: boolean;
  onRefresh: () => void;
  /** Of the spinner and the title, where nothing else is chosen. */
  color: string;
  /** Passed by the list whose `refreshControl` this is. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}
