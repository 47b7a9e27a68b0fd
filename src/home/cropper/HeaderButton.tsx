import { Pressable, StyleSheet } from 'react-native';
import { grey, space, Text, touchSize, type } from '../../ui';

/** A word in the header that does something. */
export function HeaderButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.button, pressed && styles.pressed]}>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: touchSize, minHeight: touchSize, justifyContent: 'center', paddingHorizontal: space.m },
  pressed: { opacity: 0.5 },
  label: { ...type.body, color: grey.white },
});
