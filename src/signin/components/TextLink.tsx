import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { Text, typography } from '../../ui';

interface TextLinkProps {
  text: string;
  color: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A way out of a form that takes no more room than its words. */
export function TextLink({ text, color, onPress, style }: TextLinkProps) {
  return (
    <Pressable role="link" onPress={onPress} hitSlop={12} style={({ pressed }) => [style, pressed && styles.pressed]}>
      <Text style={[styles.text, { color }]}>{text}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({ text: { ...typography.body, textAlign: 'center' }, pressed: { opacity: 0.6 } });
