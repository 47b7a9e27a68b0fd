import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { drawing } from '../platform/drawing';
import { grey } from './scale';

const delays = [0, 160, 320];

export interface SpinnerProps {
  /** Size of one dot. */
  size?: number;
  color?: string;
}

/** Something is under way and takes a moment: three dots that grow in turn. */
export function Spinner({ size = 10, color = grey.faint }: SpinnerProps) {
  const [dots] = useState(() => delays.map(() => new Animated.Value(0)));
  useEffect(() => {
    const beat = (dot: Animated.Value, toValue: number) =>
      Animated.timing(dot, {
        toValue,
        duration: 420,
        easing: Easing.inOut(Easing.sin),
        useNativeDriver: drawing.nativeAnimations,
      });
    const loops = dots.map((dot, index) =>
      Animated.sequence([
        Animated.delay(delays[index] ?? 0),
        Animated.loop(Animated.sequence([beat(dot, 1), beat(dot, 0), Animated.delay(200)])),
      ]),
    );
    loops.forEach((loop) => loop.start());
    return () => loops.forEach((loop) => loop.stop());
  }, [dots]);
  return (
    <View role="progressbar" style={[styles.row, { gap: size * 0.6 }]}>
      {dots.map((dot, index) => (
        <Animated.View
          key={index}
          style={{
            width: size,
            height: size,
            borderRadius: size / 2,
            backgroundColor: color,
            opacity: dot.interpolate({ inputRange: [0, 1], outputRange: [0.35, 1] }),
            transform: [{ scale: dot.interpolate({ inputRange: [0, 1], outputRange: [0.6, 1] }) }],
          }}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
