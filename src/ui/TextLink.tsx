import { Pressable, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { touchSize, typography } from './scale';
import { Text } from './Text';

interface TextLinkProps {
  text: string;
  color: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A way out of a form that takes no more room than its words. */
export function TextLink({ text, color, onPress, style, textStyle }: TextLinkProps) {
  return (
    <View style={style}>
      <Pressable role="link" onPress={onPress} style={({ pressed }) => [styles.target, pressed && styles.pressed]}>
        <Text style={[styles.text, { color }, textStyle]}>{text}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  target: { minWidth: touchSize, minHeight: touchSize, marginVertical: -12, justifyContent: 'center' },
  text: { ...typography.body, textAlign: 'center' },
  pressed: { opacity: 0.6 },
});
