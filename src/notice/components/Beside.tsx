import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { space } from '../../ui';

export interface BesideProps {
  beside: ReactNode;
}

/** An answer's box or button, with its hints to the right where it is given any. */
export function Beside({ beside, children }: BesideProps & { children: ReactNode }) {
  if (!beside) return children;
  return (
    <View style={styles.row}>
      <View style={styles.main}>{children}</View>
      <View style={styles.side}>{beside}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  main: { flex: 1 },
  side: { width: 98, gap: space.xs },
});
