import { Pressable, StyleSheet, type LayoutRectangle, type StyleProp, type ViewStyle } from 'react-native';
import { Glyph, grey, useTheme } from '../../ui';
import { commonTexts } from '../texts';
import { Pulse } from './Pulse';

/** The colour of a wand that is ready for use. */
export const wandCyan = '#69faff';

export const unmeasured: LayoutRectangle = { x: 0, y: 0, width: 0, height: 0 };

interface WandButtonProps {
  ready: boolean;
  still?: boolean;
  onPress: () => void;
  /** Gets its frame within its bar. */
  onLayout: (frame: LayoutRectangle) => void;
  style: StyleProp<ViewStyle>;
}

export function WandButton({ ready, still = false, onPress, onLayout, style }: WandButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={commonTexts[useTheme().language].wand}
      hitSlop={9}
      onPress={onPress}
      onLayout={({ nativeEvent }) => onLayout(nativeEvent.layout)}
      style={[styles.button, style]}
    >
      <Pulse still={still}>
        <Glyph name="color-wand" color={ready ? wandCyan : grey.white} />
      </Pulse>
    </Pressable>
  );
}

const styles = StyleSheet.create({ button: { alignItems: 'center', justifyContent: 'center' } });
