import { Pressable, StyleSheet } from 'react-native';
import { grey, space, touchSize, typography } from './scale';
import { Text } from './Text';

interface HeaderButtonProps {
  label: string;
  onPress: () => void;
  fontSize?: number;
}

/** A word in the header that does something. */
export function HeaderButton({ label, onPress, fontSize = typography.body.fontSize }: HeaderButtonProps) {
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.button, pressed && styles.pressed]}>
      <Text style={[styles.label, { fontSize }]}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: touchSize, minHeight: touchSize, justifyContent: 'center', paddingHorizontal: space.m },
  pressed: { opacity: 0.5 },
  label: { ...typography.body, color: grey.white },
});
