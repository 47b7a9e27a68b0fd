import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import { rendering } from '../../platform/rendering';

interface SlidingPanelProps {
  leaving: boolean;
  /** It has arrived, or is gone. */
  onMoved: (isOpen: boolean) => void;
  children: ReactNode;
}

/** Gives the content time to be laid out before it moves, and the list time to settle afterwards. */
const pause = 150;

/** Slides in from the right over its parent as it mounts. From that moment nothing beneath takes a touch. */
export function SlidingPanel({ leaving, onMoved, children }: SlidingPanelProps) {
  const { width } = useWindowDimensions();
  const [away] = useState(() => new Animated.Value(1));
  const tellMoved = useEffectEvent(onMoved);

  useEffect(() => {
    const slide = Animated.timing(away, {
      toValue: leaving ? 1 : 0,
      duration: 250,
      easing: Easing.linear,
      useNativeDriver: rendering.nativeAnimations,
    });
    const movement = Animated.sequence(leaving ? [slide, Animated.delay(pause)] : [Animated.delay(pause), slide]);
    movement.start(({ finished }) => finished && tellMoved(!leaving));
    return () => movement.stop();
  }, [leaving, away]);

  const [translateX] = useState(() => Animated.multiply(away, width));
  return (
    <View collapsable={false} style={StyleSheet.absoluteFill}>
      <Animated.View testID="leave-form" style={[styles.panel, { transform: [{ translateX }] }]}>
        {children}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ panel: { flex: 1, backgroundColor: '#FFF' } });
