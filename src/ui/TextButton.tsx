import { Pressable, StyleSheet } from 'react-native';
import { space, touchSize } from './scale';
import { Text } from './Text';

interface TextButtonProps {
  label: string;
  color: string;
  onPress: () => void;
}

/** A button without a frame, such as the two that end a picker. */
export const TextButton = ({ label, color, onPress }: TextButtonProps) => (
  <Pressable
    role="button"
    aria-label={label}
    onPress={onPress}
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
  >
    <Text style={[styles.label, { color }]}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  button: { minWidth: 80, minHeight: touchSize, paddingHorizontal: space.l, justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  label: { fontSize: 16, fontWeight: '700', textAlign: 'center' },
});
