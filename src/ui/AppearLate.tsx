import { useEffect, useState, type ReactNode } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { rendering } from '../platform/rendering';

interface AppearLateProps {
  children: ReactNode;
  /** In milliseconds, as `duration`. The defaults suit a sign that something is under way: a quick response shows none. */
  delay?: number;
  duration?: number;
  style?: StyleProp<ViewStyle>;
}

/** Fades in a moment after it was put there. */
export function AppearLate({ children, delay = 250, duration = 150, style }: AppearLateProps) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const appearance = Animated.timing(opacity, {
      toValue: 1,
      delay,
      duration,
      useNativeDriver: rendering.nativeAnimations,
    });
    appearance.start();
    return () => appearance.stop();
  }, [opacity, delay, duration]);
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}
