import { memo, useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { ReactElement, ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Gallery, type GalleryRefType, type PanGestureEvent, type SwipeDirection } from 'react-native-zoom-toolkit';
import { FailedPages, FailedPhotos, PagerPhoto } from './pagerPhotos';

export interface PhotoPagerHandle {
  /** Slides to another photo. That is no page turn. */
  show(index: number): void;
}

interface PhotoPagerProps {
  ref?: Ref<PhotoPagerHandle>;
  /** Addresses, local or remote. An empty one makes a page without a picture. */
  photos: string[];
  /** The page on which it opens. */
  initialIndex?: number;
  /** How many pages at each side of the current one load their picture. */
  neighbours?: number;
  /** Stands in the middle of a page without a picture. */
  renderBlank?: (index: number) => ReactNode;
  /** How many times its fitted size a photo can be drawn up to. */
  maxScale: number;
  /** A swipe leads to another page. It comes as the finger lifts, so that a tap right behind it finds the new photo. */
  onTurn?: (index: number) => void;
  onTap?: () => void;
  onLayout?: (size: { width: number; height: number }) => void;
}

const slideTime = 300;

/** Stays as it is for as long as it is held. */
const Held = memo(
  ({ children }: { isHeld: boolean; children: ReactElement }) => children,
  (_before, { isHeld }) => isHeld,
);

/**
 * Photos side by side, each fitted into the whole view. A swipe leads to the next, a pinch draws one larger. It takes
 * every touch: buttons for the current photo go above it.
 */
export function PhotoPager({ ref, ...props }: PhotoPagerProps) {
  const { photos, initialIndex = 0, neighbours = 2, renderBlank, maxScale, onLayout } = props;
  const gallery = useRef<GalleryRefType>(null);
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [current, setCurrent] = useState(initialIndex);
  const [enlarged, setEnlarged] = useState<number | null>(null);
  const shown = useRef(initialIndex);
  /** How far the gallery has scrolled. Its photos lie a width apart. */
  const scroll = useSharedValue(0);
  const shift = useSharedValue(0);
  const sliding = useAnimatedStyle(() => ({ transform: [{ translateX: shift.value }] }));
  const [failures] = useState(() => new FailedPhotos());

  // The gallery keeps the first callbacks that it was given.
  const latest = useRef({ ...props, width: 0 });
  useEffect(() => {
    latest.current = { ...props, width: size.width };
  });
  const onTap = useCallback(() => latest.current.onTap?.(), []);
  const onScroll = useCallback(
    (position: number) => {
      'worklet';
      scroll.value = position;
    },
    [scroll],
  );

  // A render throws the gallery back to the photo on which it stands. So there is none under the finger, nor while a photo
  // that wasn't swiped far enough returns.
  const [motion, setMotion] = useState<'panning' | 'returning' | null>(null);
  useEffect(() => {
    if (motion !== 'returning') return undefined;
    const timer = setTimeout(() => setMotion(null), slideTime);
    return () => clearTimeout(timer);
  }, [motion]);

  // By itself the gallery turns only when its animation has ended, and a second swipe before that would lead no further.
  // So it jumps at once, and the photos slide the rest of the way, by one width at most.
  const slideTo = useCallback(
    (index: number) => {
      const { width } = latest.current;
      const rest = shift.value + index * width - scroll.value;
      shift.value = Math.max(-width, Math.min(rest, width));
      shift.value = withTiming(0, { duration: slideTime, easing: Easing.out(Easing.cubic) });
      shown.current = index;
      gallery.current?.setIndex(index);
    },
    [scroll, shift],
  );
  const turnTo = useCallback(
    (index: number) => {
      const turns = index !== shown.current && index >= 0 && index < latest.current.photos.length;
      setMotion(turns ? null : 'returning');
      if (!turns) return;
      slideTo(index);
      latest.current.onTurn?.(index);
    },
    [slideTo],
  );
  /** The gallery doesn't say how a vertical pan ends. */
  const onPanStart = useCallback(({ velocityX, velocityY }: PanGestureEvent) => {
    if (Math.abs(velocityY) <= Math.abs(velocityX)) setMotion('panning');
  }, []);
  /** A finger that lifts slowly leaves the nearest photo. */
  const onPanEnd = useCallback(() => turnTo(Math.round(scroll.value / latest.current.width)), [scroll, turnTo]);
  const onSwipe = useCallback(
    (direction: SwipeDirection) => {
      if (direction === 'left') turnTo(shown.current + 1);
      else if (direction === 'right') turnTo(shown.current - 1);
      else onPanEnd();
    },
    [onPanEnd, turnTo],
  );

  useImperativeHandle(
    ref,
    () => ({
      show(index) {
        if (index !== shown.current && index >= 0 && index < photos.length) slideTo(index);
      },
    }),
    [photos.length, slideTo],
  );

  const renderPage = (photo: string, index: number) =>
    photo && Math.abs(index - current) <= neighbours ? (
      <PagerPhoto key={photo} address={photo} size={size} enlarged={index === enlarged} failures={failures} />
    ) : (
      <View style={[styles.blank, size]}>{renderBlank?.(index)}</View>
    );

  return (
    <View
      testID="photo-pager"
      style={styles.view}
      onLayout={({ nativeEvent: { layout } }) => {
        const { width, height } = layout;
        setSize({ width, height });
        onLayout?.({ width, height });
      }}
    >
      <Animated.View style={[styles.view, sliding]}>
        <Held isHeld={motion !== null}>
          <Gallery
            ref={gallery}
            data={photos}
            initialIndex={initialIndex}
            windowSize={2 * Math.max(neighbours, 1) + 1}
            keyExtractor={(_photo, index) => String(index)}
            renderItem={renderPage}
            maxScale={maxScale}
            tapOnEdgeToItem={false}
            onIndexChange={setCurrent}
            onScroll={onScroll}
            onPanStart={onPanStart}
            onSwipe={onSwipe}
            onPanEnd={onPanEnd}
            onZoomBegin={setEnlarged}
            onTap={onTap}
          />
        </Held>
        <FailedPages failures={failures} photos={photos} current={current} width={size.width} offset={scroll} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1, overflow: 'hidden' },
  blank: { alignItems: 'center', justifyContent: 'center' },
});
