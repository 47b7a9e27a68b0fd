import { Pressable, StyleSheet, Switch as NativeSwitch, View } from 'react-native';
import { touchSize } from './scale';
import { useTheme } from './theme';

interface SwitchProps {
  value: boolean;
  onChange: (value: boolean) => void;
  /** What it turns on, for screen readers. */
  label: string;
  disabled?: boolean;
  color?: string;
  /** On a bar in the edition's colour its track is white. */
  ground?: 'white' | 'theme';
}

const grounds = { white: { trackColor: '#DDD', off: '#999' }, theme: { trackColor: '#FFF', off: '#CCC' } };

/** Turns one thing on or off at once. */
export function Switch({ value, onChange, label, disabled = false, color, ground = 'white' }: SwitchProps) {
  const { themeColor } = useTheme();
  const on = color ?? themeColor;
  const { trackColor, off } = grounds[ground];
  // A browser's switch asks for the colours of its two states apart.
  const inBrowser = { activeThumbColor: on, activeTrackColor: trackColor };
  return (
    <View style={styles.target}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        disabled={disabled}
        onPress={() => onChange(!value)}
        style={StyleSheet.absoluteFill}
      />
      <NativeSwitch
        value={value}
        onValueChange={onChange}
        disabled={disabled}
        aria-label={label}
        thumbColor={value ? on : off}
        trackColor={{ true: trackColor, false: trackColor }}
        ios_backgroundColor={trackColor}
        {...inBrowser}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // Takes taps in a finger's size, without asking for more room than the switch itself.
  target: {
    minWidth: touchSize,
    height: touchSize,
    marginVertical: -8,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
