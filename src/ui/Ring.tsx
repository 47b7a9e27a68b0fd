import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { grey } from './scale';

export interface RingPart {
  value: number;
  color: string;
}

interface RingProps {
  diameter: number;
  /** Breadth of the ring itself. */
  thickness: number;
  /** Clockwise from the top. */
  parts: RingPart[];
  /** What the full ring stands for; the sum of the parts when absent. */
  total?: number;
  /** Colour of what the parts leave open. */
  restColor?: string;
  holeColor?: string;
  /** Stands in the middle. */
  children?: ReactNode;
}

/** Shares of a whole as a donut, or with one part and a total the progress of a transfer. */
export function Ring({ diameter, thickness, parts, total, restColor = grey.line, holeColor, children }: RingProps) {
  const radius = (diameter - thickness) / 2;
  const circumference = 2 * Math.PI * radius;
  const whole = total ?? parts.reduce((sum, { value }) => sum + value, 0);
  const circle = { cx: diameter / 2, cy: diameter / 2, r: radius, strokeWidth: thickness, fill: 'none' };
  let before = 0;
  return (
    <View style={{ width: diameter, height: diameter }}>
      <Svg width={diameter} height={diameter}>
        <Circle {...circle} fill={holeColor ?? 'none'} stroke={restColor} />
        {parts.map(({ value, color }, index) => {
          const length = whole > 0 ? (value / whole) * circumference : 0;
          const offset = circumference / 4 - before;
          before += length;
          if (length === 0) return null;
          const dashes = `${length} ${circumference - length}`;
          return <Circle key={index} {...circle} stroke={color} strokeDasharray={dashes} strokeDashoffset={offset} />;
        })}
      </Svg>
      {children !== undefined && <View style={styles.middle}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
