import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Gallery, type GalleryRefType } from 'react-native-zoom-toolkit';
import { Image } from '../../platform/image';
import { photoSource } from './ZoomablePhoto';

export interface PhotoPagerHandle {
  /** Slides to another photo. */
  show(index: number): void;
}

interface PhotoPagerProps {
  ref?: Ref<PhotoPagerHandle>;
  /** Addresses, local or remote. */
  photos: string[];
  /** How many times its fitted size a photo can be drawn up to. */
  maxScale: number;
  onLayout?: (size: { width: number; height: number }) => void;
}

/** Photos side by side, each fitted into the whole view. A swipe leads to the next, a pinch draws one larger. */
export function PhotoPager({ ref, photos, maxScale, onLayout }: PhotoPagerProps) {
  const gallery = useRef<GalleryRefType>(null);
  const [size, setSize] = useState({ width: 0, height: 0 });
  const shift = useSharedValue(0);
  const sliding = useAnimatedStyle(() => ({ transform: [{ translateX: shift.value }] }));

  useImperativeHandle(
    ref,
    () => ({
      show(index) {
        if (index <= 0 || index >= photos.length) return;
        // The gallery jumps; it comes in from the side by as much as one photo.
        gallery.current?.setIndex(index);
        shift.value = size.width;
        shift.value = withTiming(0, { duration: 300 });
      },
    }),
    [photos.length, shift, size.width],
  );

  return (
    <View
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
          keyExtractor={(_photo, index) => String(index)}
          renderItem={(photo) => <Image source={photoSource(photo)} alt="" contentFit="contain" style={size} />}
          maxScale={maxScale}
          tapOnEdgeToItem={false}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1, overflow: 'hidden' } });
