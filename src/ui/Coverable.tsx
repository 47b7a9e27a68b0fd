import { createContext, useContext } from 'react';
import { View, type ViewProps } from 'react-native';
import { rendering } from '../platform/rendering';

const Covered = createContext(false);

/** For what moves without end, and should rest while nobody looks. */
export const useIsCovered = (): boolean => useContext(Covered);

/** While something lies over it, neither a screen reader nor the keyboard reaches its children. */
export function Coverable({ covered, ...view }: ViewProps & { covered: boolean }) {
  return (
    <Covered value={useIsCovered() || covered}>
      {/* Never flattened: else its native children would be moved, and lose their state, whenever it is covered. */}
      <View collapsable={false} {...view} {...(covered && rendering.outOfReach)} />
    </Covered>
  );
}
