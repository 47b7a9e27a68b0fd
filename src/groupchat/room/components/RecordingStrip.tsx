import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { minutesAndSeconds } from '../../../lib/dates';
import { rendering } from '../../../platform/rendering';
import { Text, useTheme } from '../../../ui';

/** Each bar's height through one round. */
const bars = [
  [0.3, 1, 0.5, 0.3],
  [0.8, 0.3, 1, 0.8],
  [1, 0.6, 0.3, 1],
  [0.5, 0.9, 0.7, 0.5],
];

/** The time that is left of a recording, between moving sound waves. */
export function RecordingStrip({ secondsLeft }: { secondsLeft: number }) {
  const { themeColor } = useTheme();
  const [round] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const timing = { toValue: 3, duration: 900, easing: Easing.linear, useNativeDriver: rendering.nativeAnimations };
    const moving = Animated.loop(Animated.timing(round, timing));
    moving.start();
    return () => moving.stop();
  }, [round]);

  const wave = (
    <View aria-hidden style={styles.wave}>
      {bars.map((outputRange, index) => {
        const scaleY = round.interpolate({ inputRange: [0, 1, 2, 3], outputRange });
        return (
          <Animated.View key={index} style={[styles.bar, { backgroundColor: themeColor, transform: [{ scaleY }] }]} />
        );
      })}
    </View>
  );
  return (
    <View style={styles.strip}>
      {wave}
      {wave}
      <Text role="timer" style={styles.time}>
        {minutesAndSeconds(secondsLeft)}
      </Text>
      {wave}
      {wave}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 3 },
  wave: { height: 42, flexDirection: 'row', alignItems: 'center', gap: 3 },
  bar: { width: 3, height: 20, borderRadius: 1.5 },
  time: { marginHorizontal: 6, fontSize: 14, color: '#000', fontVariant: ['tabular-nums'] },
});
