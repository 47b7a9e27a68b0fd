import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { grey } from './scale';
import { Text } from './Text';

interface BadgeProps {
  count: number;
  color?: string;
  /** Where it stands over the thing that it counts. */
  style?: StyleProp<ViewStyle>;
}

/** How much waits behind a tile or a row; the number is shown in full, and nothing when it is 0. */
export function Badge({ count, color = '#F00', style }: BadgeProps) {
  if (count <= 0) return null;
  return (
    <View style={[styles.badge, { backgroundColor: color }, style]}>
      <Text style={styles.number}>{count}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    height: 26,
    minWidth: 26,
    borderRadius: 13,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  number: { fontSize: 12, fontWeight: '700', color: grey.white },
});
