import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { useIsCovered } from '../../ui';

/** It runs outside the script, so it costs a busy screen nothing. */
const pulsing: CSSAnimationProperties = {
  animationName: {
    from: { transform: [{ scale: 1 }] },
    '50%': { transform: [{ scale: 1.2 }] },
    to: { transform: [{ scale: 1 }] },
  },
  animationDuration: 1000,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
};

interface PulseProps {
  still?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Its content grows and shrinks once a second. */
export function Pulse({ still = false, style, children }: PulseProps) {
  const isCovered = useIsCovered();
  return <Animated.View style={[style, !still && !isCovered && pulsing]}>{children}</Animated.View>;
}
