/*
 * Draws the aiming overlay from plain views: flexing masks take the space around a square of the
 * given side, so the square sits in the middle and stays clear. One animated value moves the line
 * inside it, and the corner marks scale with the side.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { rendering } from '../../platform/rendering';

const amber = '#ffcb30';
const thickness = 3;
/** The corner marks stand 6 points off the frame and its border. */
const off = -(6 + 1 + thickness);

/**
 * Each mark draws two of its borders, which form the corner. `off` comes to -10, so the marks lie
 * outside the square, and a side of 210 gives marks of 30.
 */
const corners = [
  { top: off, left: off, borderTopWidth: thickness, borderLeftWidth: thickness, borderTopLeftRadius: 10 },
  { top: off, right: off, borderTopWidth: thickness, borderRightWidth: thickness, borderTopRightRadius: 10 },
  { bottom: off, left: off, borderBottomWidth: thickness, borderLeftWidth: thickness, borderBottomLeftRadius: 10 },
  { bottom: off, right: off, borderBottomWidth: thickness, borderRightWidth: thickness, borderBottomRightRadius: 10 },
];

/** Lies over the camera's picture: a square to aim with, in a mask, and a line that sweeps it. */
export function ScanFrame({ side }: { side: number }) {
  // The initializer keeps one value for the component's life; a new one in each render would
  // restart the sweep.
  const [sweep] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const useNativeDriver = rendering.nativeAnimations;
    const sweeping = Animated.loop(
      Animated.timing(sweep, { toValue: 2, duration: 2 * 3000, easing: Easing.linear, useNativeDriver }),
    );
    sweeping.start();
    return () => sweeping.stop();
  }, [sweep]);
  // From 0 to 1 the line goes down, from 1 to 2 back up, three seconds each. With a side of 200 it
  // travels to 197 and ends at 0, where the loop starts again without a jump.
  const translateY = sweep.interpolate({ inputRange: [0, 1, 2], outputRange: [0, side - 3, 0] });

  return (
    <View style={StyleSheet.absoluteFill}>
      <View style={styles.mask} />
      <View style={styles.middle}>
        <View style={styles.mask} />
        <View testID="scan-frame" style={[styles.frame, { width: side, height: side }]}>
          <Animated.View style={[styles.line, { transform: [{ translateY }] }]} />
          {corners.map((corner, index) => (
            <View key={index} style={[styles.corner, corner, { width: side / 7, height: side / 7 }]} />
          ))}
        </View>
        <View style={styles.mask} />
      </View>
      <View style={styles.mask} />
    </View>
  );
}

const styles = StyleSheet.create({
  mask: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  middle: { flexDirection: 'row', zIndex: 1 },
  frame: { zIndex: 1, borderWidth: 1, borderColor: '#fff' },
  line: { height: 1, backgroundColor: amber },
  corner: { position: 'absolute', borderColor: amber },
});
