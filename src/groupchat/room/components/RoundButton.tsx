import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Glyph, type GlyphName, grey, touchSize, useTheme } from '../../../ui';

interface RoundButtonProps {
  label: string;
  onPress: () => void;
  /** The circle's diameter; taps count in 44 points around its middle. */
  size: number;
  glyph?: GlyphName;
  /** The edition's colour when absent. */
  color?: string | undefined;
  glyphColor?: string | undefined;
  /** Grey, and a tap does nothing. */
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function RoundButton(props: RoundButtonProps) {
  const { label, onPress, size, glyph, color, glyphColor = grey.white, disabled = false, style, children } = props;
  const { themeColor } = useTheme();
  const backgroundColor = disabled ? '#CCC' : (color ?? themeColor);
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.centred, styles.target, pressed && styles.pressed, style]}
    >
      <View style={[styles.centred, { width: size, height: size, borderRadius: size / 2, backgroundColor }]}>
        {glyph && <Glyph name={glyph} size={Math.max(Math.round(size * 0.55), 12)} color={glyphColor} />}
        {children}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  target: { width: touchSize, height: touchSize },
  centred: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
