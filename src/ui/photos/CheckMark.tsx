import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Glyph } from '../Glyph';
import { grey } from '../scale';

interface CheckMarkProps {
  diameter: number;
  /** Without it the ring is empty: no fill, no check. */
  fill?: string | undefined;
  ringWidth?: number;
  ringColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** The round mark on a photo that can be chosen. What it stands in tells screen readers the state. */
export function CheckMark({ diameter, fill, ringWidth = 1, ringColor = grey.white, style }: CheckMarkProps) {
  const ring = { width: diameter, height: diameter, borderRadius: diameter / 2, borderWidth: ringWidth };
  return (
    <View style={[styles.mark, ring, { borderColor: ringColor, backgroundColor: fill }, style]}>
      {fill !== undefined && <Glyph name="checkmark" size={(diameter - 2 * ringWidth) * 0.8} color={grey.white} />}
    </View>
  );
}

const styles = StyleSheet.create({ mark: { alignItems: 'center', justifyContent: 'center' } });
