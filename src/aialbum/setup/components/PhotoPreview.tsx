import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Image } from '../../../platform/image';
import { rendering } from '../../../platform/rendering';
import { pageMargin } from '../../components/TopBar';

interface PhotoPreviewProps {
  uri: string;
  /** Its distances from the edges of the camera area. */
  top: number;
  bottom: number;
  onEnd: () => void;
}

/** Shows the photo that was just taken for a moment, and shrinks away. One that can't be loaded ends the same way. */
export function PhotoPreview({ uri, top, bottom, onEnd }: PhotoPreviewProps) {
  const [settled, setSettled] = useState(false);
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    if (!settled) return undefined;
    const useNativeDriver = rendering.nativeAnimations;
    const leaving = Animated.timing(opacity, { toValue: 0, delay: 1500, duration: 350, useNativeDriver });
    leaving.start(({ finished }) => finished && onEnd());
    return () => leaving.stop();
  }, [settled, opacity, onEnd]);

  const scale = opacity.interpolate({ inputRange: [0, 1], outputRange: [0.1, 1] });
  const settle = () => setSettled(true);
  return (
    <Animated.View testID="photo-preview" style={[styles.box, { top, bottom, opacity, transform: [{ scale }] }]}>
      <Image source={{ uri }} alt="" contentFit="cover" onLoad={settle} onError={settle} style={styles.photo} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    left: pageMargin,
    right: pageMargin,
    borderWidth: 10,
    borderColor: '#DDD',
    backgroundColor: '#000',
  },
  photo: { flex: 1 },
});
