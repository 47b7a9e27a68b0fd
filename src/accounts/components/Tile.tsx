import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { grey, space } from '../../ui';

interface TileProps {
  width: number;
  /** Colour of the ring around the circle. */
  ring?: string;
  /** Without it the tile only informs. */
  onPress: (() => void) | undefined;
  /** Fills the circle. */
  picture: ReactNode;
  /** Stands below the circle. */
  children: ReactNode;
}

const ringWidth = 5;

/** The side of the circle in a tile, without its ring. */
export const circleIn = (width: number): number => width - 30;

/** A circle with something below it. */
export function Tile({ width, ring = '#EEE', onPress, picture, children }: TileProps) {
  const side = circleIn(width) + 2 * ringWidth;
  return (
    <Pressable
      role="button"
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.tile, { width }, pressed && styles.pressed]}
    >
      <View style={[styles.circle, { width: side, height: side, borderRadius: side / 2, borderColor: ring }]}>
        {picture}
      </View>
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', gap: space.xs, paddingHorizontal: space.xs, paddingBottom: space.l },
  pressed: { opacity: 0.6 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: space.xs,
    borderWidth: ringWidth,
    overflow: 'hidden',
    backgroundColor: grey.white,
  },
});
