import { View, type ViewProps } from 'react-native';
import { rendering } from '../platform/rendering';

/** While something lies over it, neither a screen reader nor the keyboard reaches its children. */
export function Coverable({ covered, ...view }: ViewProps & { covered: boolean }) {
  // Never flattened: else its native children would be moved, and lose their state, whenever it is covered.
  return <View collapsable={false} {...view} {...(covered && rendering.outOfReach)} />;
}
