import { Pressable, StyleSheet } from 'react-native';
import { grey, space, touchSize, typography } from './scale';
import { Text } from './Text';

interface HeaderButtonProps {
  label: string;
  onPress: () => void;
  fontSize?: number;
  color?: string;
}

/** A word in the header that does something. */
export function HeaderButton({
  label,
  onPress,
  fontSize = typography.body.fontSize,
  color = grey.white,
}: HeaderButtonProps) {
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.button, pressed && styles.pressed]}>
      <Text style={[typography.body, { fontSize, color }]}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: touchSize, minHeight: touchSize, justifyContent: 'center', paddingHorizontal: space.m },
  pressed: { opacity: 0.5 },
});
