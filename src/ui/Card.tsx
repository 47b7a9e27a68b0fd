import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { grey, radius, shadow, space } from './scale';

interface CardProps {
  children: ReactNode;
  /** Makes the whole card one button with this name. */
  label?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** White ground for things that belong together, as the rows of a list on grey. */
export function Card({ children, label, onPress, style }: CardProps) {
  if (!onPress) return <View style={[styles.card, style]}>{children}</View>;
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed, style]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.l, borderRadius: radius.m, backgroundColor: grey.white, ...shadow.card },
  pressed: { opacity: 0.7 },
});
