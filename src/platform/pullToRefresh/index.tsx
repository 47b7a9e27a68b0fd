import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from './types';

export type * from './types';

/** A list's `refreshControl`: pulled down at its top, the list is fetched again. */
export function PullToRefresh({ color, colors = [color], titleColor = color, ...rest }: PullToRefreshProps) {
  return <RefreshControl {...rest} colors={colors} tintColor={color} titleColor={titleColor} />;
}
