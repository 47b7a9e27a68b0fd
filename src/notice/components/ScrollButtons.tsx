import { memo, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { rendering } from '../../platform/rendering';
import { grey, IconButton, shadow, useTheme } from '../../ui';
import { langPack } from '../texts';

export interface ScrollButtonsHandle {
  /** The page moves, and there is more of it than the screen shows. */
  scrolled(): void;
}

interface ScrollButtonsProps {
  ref: Ref<ScrollButtonsHandle>;
  onTop: () => void;
  onEnd: () => void;
}

/** So long the buttons stay when the page has come to rest: they must not cover what is to be answered. */
const rest = 1600;

/** The ways to both ends of a long notice, there while it is scrolled. */
export const ScrollButtons = memo(function ScrollButtons({ ref, onTop, onEnd }: ScrollButtonsProps) {
  const { darkTintColor, language } = useTheme();
  const [visible, setVisible] = useState(false);
  const opacity = useRef(new Animated.Value(0)).current;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  useEffect(() => {
    const toValue = visible ? 1 : 0;
    const duration = visible ? 550 : 1100;
    Animated.timing(opacity, { toValue, duration, useNativeDriver: rendering.nativeAnimations }).start();
  }, [opacity, visible]);
  useImperativeHandle(ref, () => ({
    scrolled() {
      clearTimeout(timer.current);
      setVisible(true);
      timer.current = setTimeout(() => setVisible(false), rest);
    },
  }));

  const { toTop, toEnd } = langPack[language];
  const look = [styles.button, { opacity, backgroundColor: darkTintColor }, !visible && styles.untouchable];
  return (
    <>
      <Animated.View style={[look, styles.top]}>
        <IconButton name="arrow-up" label={toTop} color={grey.white} onPress={onTop} />
      </Animated.View>
      <Animated.View style={[look, styles.end]}>
        <IconButton name="arrow-down" label={toEnd} color={grey.white} onPress={onEnd} />
      </Animated.View>
    </>
  );
});

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 12,
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    ...shadow.floating,
  },
  untouchable: { pointerEvents: 'none' },
  top: { top: 112 },
  end: { bottom: 112 },
});
