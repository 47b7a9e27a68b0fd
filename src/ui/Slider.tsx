import { useRef, useState } from 'react';
import { StyleSheet, View, type GestureResponderEvent, type StyleProp, type ViewStyle } from 'react-native';
import { touchSize } from './scale';
import { useTheme } from './theme';

interface SliderProps {
  value: number;
  minimum?: number;
  maximum: number;
  step?: number;
  /** Runs with each value while the thumb is held. */
  onChange: (value: number) => void;
  /** Runs once, with the value on which the thumb was let go. */
  onRelease?: (value: number) => void;
  /** What it sets, for screen readers. */
  label: string;
  color?: string;
  /** Of the line before and after the thumb. */
  trackColors?: [string, string];
  style?: StyleProp<ViewStyle>;
}

const thumbSize = 22;
const arrows: Record<string, number> = { ArrowLeft: -1, ArrowDown: -1, ArrowRight: 1, ArrowUp: 1 };

/** Sets one value between two ends, as a type size or a place in a recording. */
export function Slider(props: SliderProps) {
  const { value, minimum = 0, maximum, step = 1, onChange, onRelease, label, color, style } = props;
  const { themeColor } = useTheme();
  const [width, setWidth] = useState(0);
  const held = useRef<{ pageX: number; at: number; value: number } | null>(null);
  const range = maximum - minimum;
  const way = Math.max(width - thumbSize, 1);
  const share = range > 0 ? Math.min(Math.max((value - minimum) / range, 0), 1) : 0;
  const [before, after] = props.trackColors ?? ['#999', '#999'];

  const valueAt = (x: number) => {
    const steps = Math.round((Math.min(Math.max(x / way, 0), 1) * range) / step);
    return Number(Math.min(minimum + steps * step, maximum).toFixed(4));
  };
  const moveTo = (at: number) => {
    if (!held.current || range <= 0) return;
    const next = valueAt(at);
    if (next !== held.current.value) onChange(next);
    held.current.value = next;
  };
  const grant = ({ nativeEvent }: GestureResponderEvent) => {
    const at = nativeEvent.locationX - thumbSize / 2;
    held.current = { pageX: nativeEvent.pageX, at, value };
    moveTo(at);
    // Keeps Android's scroll views from taking over a drag that strays up or down.
    return true;
  };
  const release = () => {
    if (held.current) onRelease?.(held.current.value);
    held.current = null;
  };

  /** For screen readers and arrow keys: a step, or a twentieth of the way where steps are finer than that. */
  const nudge = (direction: number) => {
    if (range <= 0) return;
    const next = valueAt((share + direction * Math.max(step / range, 0.05)) * way);
    onChange(next);
    onRelease?.(next);
  };
  const inBrowser = {
    onKeyDown({ key }: { key: string }) {
      if (arrows[key]) nudge(arrows[key]);
    },
  };

  return (
    <View
      accessible
      focusable
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => nudge(nativeEvent.actionName === 'increment' ? 1 : -1)}
      {...inBrowser}
      // With `role="slider"` iOS would not know that it can be changed, and TalkBack would say no new value.
      accessibilityRole="adjustable"
      aria-label={label}
      aria-valuemin={minimum}
      aria-valuemax={maximum}
      aria-valuenow={value}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={grant}
      onResponderMove={({ nativeEvent }) => {
        if (held.current) moveTo(held.current.at + nativeEvent.pageX - held.current.pageX);
      }}
      onResponderRelease={release}
      onResponderTerminate={release}
      style={[styles.slider, style]}
    >
      <View style={styles.track}>
        <View style={{ flexGrow: share, backgroundColor: before }} />
        <View style={{ flexGrow: 1 - share, backgroundColor: after }} />
      </View>
      <View style={[styles.thumb, { left: share * way, backgroundColor: color ?? themeColor }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  slider: { height: touchSize, justifyContent: 'center' },
  track: {
    height: 4,
    marginHorizontal: thumbSize / 2,
    borderRadius: 2,
    overflow: 'hidden',
    flexDirection: 'row',
    pointerEvents: 'none',
  },
  thumb: {
    position: 'absolute',
    width: thumbSize,
    height: thumbSize,
    borderRadius: thumbSize / 2,
    pointerEvents: 'none',
  },
});
