import { Pressable, StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Glyph, type GlyphName } from './Glyph';
import { grey, radius, space, touchSize, typography } from './scale';
import { useOwnSend } from './sending';
import { Spinner } from './Spinner';
import { Text } from './Text';
import { useTheme } from './theme';

export interface ButtonProps {
  label: string;
  onPress: () => void;
  /** Filled for what the page is there for, outlined for its alternative, quiet for the way out. */
  kind?: 'filled' | 'outlined' | 'quiet';
  /** The edition's colour when absent. */
  color?: string;
  /** Greyed: a tap does nothing. */
  disabled?: boolean;
  /** Its work is under way: a tap does nothing, and dots stand in place of the label. */
  busy?: boolean;
  glyph?: GlyphName;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

/** A button with a label, as wide as its surroundings. */
export function Button(props: ButtonProps) {
  const { label, onPress, kind = 'filled', disabled = false, glyph } = props;
  const [isSending, notePress] = useOwnSend();
  const busy = props.busy || isSending;
  const { themeColor } = useTheme();
  const color = disabled ? grey.disabled : (props.color ?? themeColor);
  const labelColor = kind === 'filled' ? grey.white : color;
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={() => {
        notePress();
        onPress();
      }}
      style={({ pressed }) => [
        styles.button,
        kind === 'filled' && { backgroundColor: color, borderColor: color },
        kind === 'outlined' && { backgroundColor: grey.white, borderColor: color },
        pressed && styles.pressed,
        props.style,
      ]}
    >
      {busy ? (
        <Spinner size={32} color={labelColor} />
      ) : (
        <>
          {glyph && <Glyph name={glyph} size={20} color={labelColor} />}
          <Text style={[styles.label, { color: labelColor }, props.labelStyle]}>{label}</Text>
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: touchSize,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    paddingVertical: space.s,
    paddingHorizontal: space.l,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: radius.m,
  },
  pressed: { opacity: 0.7 },
  label: { ...typography.body, fontWeight: '700', textAlign: 'center', flexShrink: 1 },
});
