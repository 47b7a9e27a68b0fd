import { useCallback, useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Gallery, type GalleryRefType } from 'react-native-zoom-toolkit';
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
  /** A swipe has come to rest on another page. */
  onTurn?: (index: number) => void;
  onTap?: () => void;
  onLayout?: (size: { width: number; height: number }) => void;
}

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
  const shift = useSharedValue(0);
  const sliding = useAnimatedStyle(() => ({ transform: [{ translateX: shift.value }] }));
  const [failures] = useState(() => new FailedPhotos());
  const offset = useSharedValue(0);
  const onScroll = useCallback(
    (distance: number) => {
      'worklet';
      offset.value = distance;
    },
    [offset],
  );

  // The gallery keeps the first callbacks that it was given.
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });
  const onTap = useCallback(() => latest.current.onTap?.(), []);
  const onIndexChange = useCallback((index: number) => {
    setCurrent(index);
    if (index === shown.current) return;
    shown.current = index;
    latest.current.onTurn?.(index);
  }, []);

  useImperativeHandle(
    ref,
    () => ({
      show(index) {
        if (index === shown.current || !(index >= 0 && index < photos.length)) return;
        // The gallery jumps; it comes in from the side by as much as one photo.
        shift.value = Math.sign(index - shown.current) * size.width;
        shift.value = withTiming(0, { duration: 300 });
        shown.current = index;
        gallery.current?.setIndex(index);
      },
    }),
    [photos.length, shift, size.width],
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
        <Gallery
          ref={gallery}
          data={photos}
          initialIndex={initialIndex}
          windowSize={2 * Math.max(neighbours, 1) + 1}
          keyExtractor={(_photo, index) => String(index)}
          renderItem={renderPage}
          maxScale={maxScale}
          tapOnEdgeToItem={false}
          onIndexChange={onIndexChange}
          onScroll={onScroll}
          onZoomBegin={setEnlarged}
          onTap={onTap}
        />
        <FailedPages failures={failures} photos={photos} current={current} width={size.width} offset={offset} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1, overflow: 'hidden' },
  blank: { alignItems: 'center', justifyContent: 'center' },
});
