import { useEffect, useState, type ReactNode } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { rendering } from '../platform/rendering';

/** For the sign that something is under way: it fades in after a quarter of a second, so a quick response shows none. */
export function AppearLate({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const appearance = Animated.timing(opacity, {
      toValue: 1,
      delay: 250,
      duration: 150,
      useNativeDriver: rendering.nativeAnimations,
    });
    appearance.start();
    return () => appearance.stop();
  }, [opacity]);
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}
