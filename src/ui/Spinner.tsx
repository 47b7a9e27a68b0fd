import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { drawing } from '../platform/drawing';
import { grey } from './scale';

export interface SpinnerProps {
  /** Three dots that grow in turn, or two cubes that walk around a square. */
  kind?: 'dots' | 'cubes';
  /** Width of the whole. */
  size?: number;
  color?: string;
}

/** Something is under way and takes a moment. */
export function Spinner({ kind = 'dots', size = 42, color = grey.faint }: SpinnerProps) {
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const turning = Animated.loop(
      Animated.timing(turn, {
        toValue: 1,
        duration: kind === 'dots' ? 1100 : 1800,
        easing: Easing.linear,
        useNativeDriver: drawing.nativeAnimations,
      }),
    );
    turning.start();
    return () => turning.stop();
  }, [turn, kind]);
  const Shape = kind === 'dots' ? Dots : Cubes;
  return (
    <View role="progressbar">
      <Shape turn={turn} size={size} color={color} />
    </View>
  );
}

type ShapeProps = Required<Omit<SpinnerProps, 'kind'>> & { turn: Animated.Value };

/** One value at each fifth of a turn; every dot repeats the one before it a fifth later. */
const fifths = [0, 0.2, 0.4, 0.6, 0.8, 1];
const growth = [
  [0, 1, 0, 0, 0, 0],
  [0, 0, 1, 0, 0, 0],
  [0, 0, 0, 1, 0, 0],
];

function Dots({ turn, size, color }: ShapeProps) {
  const side = size * 0.24;
  return (
    <View style={[styles.dots, { width: size }]}>
      {growth.map((grown, index) => {
        const between = (least: number) =>
          turn.interpolate({ inputRange: fifths, outputRange: grown.map((share) => least + share * (1 - least)) });
        const look = { width: side, height: side, borderRadius: side / 2, backgroundColor: color };
        return (
          <Animated.View key={index} style={[look, { opacity: between(0.4), transform: [{ scale: between(0.6) }] }]} />
        );
      })}
    </View>
  );
}

const quarters = [0, 0.25, 0.5, 0.75, 1];

function Cubes({ turn, size, color }: ShapeProps) {
  const side = size * 0.3;
  const way = size - side;
  const along = (outputRange: number[] | string[]) => turn.interpolate({ inputRange: quarters, outputRange });
  const walk = (corners: { x: number[]; y: number[] }) => ({
    width: side,
    height: side,
    backgroundColor: color,
    transform: [
      { translateX: along(corners.x.map((share) => share * way)) },
      { translateY: along(corners.y.map((share) => share * way)) },
      { rotate: along(['0deg', '-90deg', '-180deg', '-270deg', '-360deg']) },
      { scale: along([1, 0.5, 1, 0.5, 1]) },
    ],
  });
  return (
    <View style={{ width: size, height: size }}>
      <Animated.View style={[styles.cube, walk({ x: [0, 1, 1, 0, 0], y: [0, 0, 1, 1, 0] })]} />
      <Animated.View style={[styles.cube, walk({ x: [1, 0, 0, 1, 1], y: [1, 1, 0, 0, 1] })]} />
    </View>
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  cube: { position: 'absolute', left: 0, top: 0 },
});
