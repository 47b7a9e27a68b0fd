import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Keyboard, Pressable, StyleSheet, useWindowDimensions, type View } from 'react-native';
import { rendering } from '../platform/rendering';
import { hardwareBack } from '../platform/hardwareBack';
import { ErrorBoundary } from './ErrorBoundary';
import { type Layer, layerStore, takesFocus } from './layers';

interface LayerViewProps {
  layer: Layer;
  /** A modal layer above holds it back, from screen readers too. */
  covered: boolean;
}

/** How long a layer that has closed is kept: it moves out, and the second half of a double tap on it goes by. */
const leavingTime = 300;

/** So soon no touch beside a layer closes it: that is the second half of a double tap on its opener. */
const openingTime = 300;

/** One layer of the portal's host: moves in, answers the back key while it is up, moves out and is gone. */
export function LayerView({ layer, covered }: LayerViewProps) {
  const { id, leaving, place = 'fill', enter = 'fade', dim = false, content, onPressOutside } = layer;
  const { dimColor = 'rgba(18, 18, 28, 0.45)' } = layer;
  const { height } = useWindowDimensions();
  const [shown] = useState(() => new Animated.Value(enter === 'none' ? 1 : 0));
  const [openedAt] = useState(() => Date.now());
  const latest = useRef(layer);
  useEffect(() => {
    latest.current = layer;
  });

  useEffect(() => {
    if (!leaving) latest.current.onShown?.();
    const movement = Animated.timing(shown, {
      toValue: leaving ? 0 : 1,
      duration: enter === 'none' ? 0 : leaving ? 160 : 240,
      easing: leaving ? Easing.in(Easing.quad) : Easing.out(Easing.cubic),
      useNativeDriver: rendering.nativeAnimations,
    });
    movement.start();
    return () => movement.stop();
  }, [leaving, enter, shown]);

  useEffect(() => {
    if (!leaving) return undefined;
    const timer = setTimeout(() => layerStore.remove(id), leavingTime);
    return () => clearTimeout(timer);
  }, [leaving, id]);

  const pressOutside = () => {
    if (Date.now() - openedAt >= openingTime) onPressOutside?.();
  };

  const takesBack = layer.onBack !== undefined && !leaving;
  useEffect(() => {
    if (!takesBack) return undefined;
    return hardwareBack.onPress(() => {
      latest.current.onBack?.();
      return true;
    });
  }, [takesBack]);

  const body = useRef<View>(null);
  const hasFocus = !covered && takesFocus(layer);
  useEffect(() => {
    if (!hasFocus || !body.current) return;
    // A phone's keyboard lies above all that the app draws.
    if (!latest.current.hasInput) Keyboard.dismiss();
    rendering.focus(body.current);
  }, [hasFocus]);

  const movement =
    enter === 'rise'
      ? { transform: [{ translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [height, 0] }) }] }
      : { opacity: shown };
  return (
    <Animated.View
      aria-hidden={leaving || covered}
      {...(covered && rendering.outOfReach)}
      style={[styles.layer, leaving && styles.untouchable]}
    >
      {dim && (
        <Animated.View style={[styles.dim, { backgroundColor: dimColor, opacity: shown }]}>
          <Pressable style={styles.outside} onPress={pressOutside} tabIndex={-1} accessible={false} />
        </Animated.View>
      )}
      <Animated.View ref={body} style={[styles.layer, styles[place], leaving && styles.untouchable, movement]}>
        <ErrorBoundary name="layer" onError={() => layerStore.remove(id)}>
          {content}
        </ErrorBoundary>
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  dim: StyleSheet.absoluteFill,
  outside: { flex: 1 },
  fill: {},
  center: { justifyContent: 'center', alignItems: 'center' },
  bottom: { justifyContent: 'flex-end' },
});
