import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from './types';

export type * from './types';

/** A list's `refreshControl`: pulled down at its top, the list is fetched again. */
export function PullToRefresh({ color, ...list }: PullToRefreshProps) {
  return <RefreshControl {...list} colors={[color]} tintColor={color} />;
}
