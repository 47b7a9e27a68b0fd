import { Pressable, StyleSheet } from 'react-native';
import { Glyph, type GlyphName } from './Glyph';
import { touchSize } from './scale';

export interface IconButtonProps {
  name: GlyphName;
  /** What it does, for screen readers. */
  label: string;
  onPress: () => void;
  size?: number;
  color?: string;
  disabled?: boolean;
  /** While it is disabled, where fading it would not do. */
  disabledColor?: string;
}

/** A glyph that can be tapped, as in headers and beside rows. */
export function IconButton(props: IconButtonProps) {
  const { name, label, onPress, size = 24, disabled = false, disabledColor } = props;
  const color = (disabled && disabledColor) || props.color;
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, (pressed || (disabled && !disabledColor)) && styles.faded]}
    >
      <Glyph name={name} size={size} {...(color && { color })} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: touchSize, minHeight: touchSize, alignItems: 'center', justifyContent: 'center' },
  faded: { opacity: 0.45 },
});
