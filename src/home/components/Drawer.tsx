import { type ReactNode, type Ref, useImperativeHandle } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { clamp, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Coverable, grey } from '../../ui';

export interface DrawerHandle {
  open(): void;
  close(): void;
}

interface DrawerProps {
  ref: Ref<DrawerHandle>;
  /** As `onOpen` and `onClose` left it. */
  isOpen: boolean;
  width: number;
  height: number;
  /** It begins to open. */
  onOpen: () => void;
  /** It has closed. */
  onClose: () => void;
  content: ReactNode;
  /** The page, over which the drawer slides. */
  children: ReactNode;
}

/** A panel that slides in from the left over the page: by a swipe anywhere on it, or when it is told to. */
export function Drawer({ ref, isOpen, width, height, onOpen, onClose, content, children }: DrawerProps) {
  /** How much of the panel shows, in points. */
  const shown = useSharedValue(0);

  const moveTo = (open: boolean) => {
    'worklet';
    if (open) scheduleOnRN(onOpen);
    shown.value = withTiming(open ? width : 0, { duration: 250 }, (finished) => {
      if (finished && !open) scheduleOnRN(onClose);
    });
  };
  useImperativeHandle(ref, () => ({ open: () => moveTo(true), close: () => moveTo(false) }));

  const swipe = Gesture.Pan()
    .activeOffsetX(isOpen ? -10 : 10)
    .failOffsetY([-15, 15])
    .onUpdate(({ translationX }) => {
      shown.value = clamp((isOpen ? width : 0) + translationX, 0, width);
    })
    .onEnd(({ velocityX }) => moveTo(shown.value + velocityX / 5 > width / 2));

  const place = useAnimatedStyle(() => ({ transform: [{ translateX: shown.value - width }] }));
  const darkness = useAnimatedStyle(() => ({ opacity: width > 0 ? (0.45 * shown.value) / width : 0 }));
  return (
    <GestureDetector gesture={swipe}>
      <View style={styles.page}>
        <Coverable covered={isOpen} style={styles.page}>
          {children}
        </Coverable>
        <Animated.View style={[styles.dark, darkness, !isOpen && styles.untouchable]}>
          <Pressable accessible={false} tabIndex={-1} onPress={() => moveTo(false)} style={styles.page} />
        </Animated.View>
        <Animated.View aria-hidden={!isOpen} style={[styles.panel, { width, height }, isOpen && styles.shadow, place]}>
          <Coverable covered={!isOpen} style={styles.page}>
            {content}
          </Coverable>
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  dark: { ...StyleSheet.absoluteFill, backgroundColor: '#000' },
  untouchable: { pointerEvents: 'none' },
  panel: { position: 'absolute', left: 0, top: 0, backgroundColor: grey.white },
  shadow: { boxShadow: '3px 3px 2px rgba(0, 0, 0, 0.55)' },
});
