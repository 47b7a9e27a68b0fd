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
}

/** A glyph that can be tapped, as in headers and beside rows. */
export function IconButton({ name, label, onPress, size = 24, color, disabled = false }: IconButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, (pressed || disabled) && styles.faded]}
    >
      <Glyph name={name} size={size} {...(color && { color })} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: touchSize, minHeight: touchSize, alignItems: 'center', justifyContent: 'center' },
  faded: { opacity: 0.45 },
});
