import { Pressable, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Glyph } from './Glyph';
import { grey, radius, space, typography } from './scale';
import { Text } from './Text';

interface ChoiceBoxProps {
  /** Stands above the box. */
  label?: string;
  value: string;
  /** Nothing is chosen yet: the value says what to do. */
  empty?: boolean;
  /** For a narrow place beside something else. */
  compact?: boolean;
  /** False while there is nothing to choose from. */
  hasArrow?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  valueStyle?: StyleProp<TextStyle>;
}

/** Shows what is chosen, and opens the choice. It looks like the fields beside it. */
export function ChoiceBox(props: ChoiceBoxProps) {
  const { label, value, empty = false, compact = false, hasArrow = true, onPress, style, valueStyle } = props;
  return (
    <View style={[styles.choice, style]}>
      {label ? <Text style={styles.label}>{label}</Text> : null}
      <Pressable
        role="button"
        aria-label={label ? `${label.replace(/:$/, '')}: ${value}` : value}
        onPress={onPress}
        style={({ pressed }) => [styles.box, compact && styles.narrow, pressed && styles.pressed]}
      >
        <Text
          numberOfLines={compact ? 2 : 1}
          style={[styles.value, compact && styles.small, empty && styles.empty, valueStyle]}
        >
          {value}
        </Text>
        {hasArrow && <Glyph name="chevron-down" size={compact ? 16 : 18} color={grey.soft} />}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  choice: { gap: space.xs },
  label: { ...typography.small, fontWeight: '700', color: grey.soft },
  box: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: grey.faint,
    borderRadius: radius.m,
    backgroundColor: grey.white,
  },
  pressed: { backgroundColor: grey.fill },
  value: { flex: 1, fontSize: 16, color: grey.text },
  narrow: { paddingHorizontal: space.s, gap: 2 },
  small: { fontSize: 14, lineHeight: 17 },
  empty: { color: grey.soft },
});
