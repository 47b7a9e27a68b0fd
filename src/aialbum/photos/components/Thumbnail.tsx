import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { RemoteImage, useTheme } from '../../../ui';
import { commonTexts } from '../../texts';

export const thumbnailsAcross = 6;

/** Of the strip's margin, and of each cell's border. */
export const stripEdge = 3;

export function cellSize(screenWidth: number) {
  const width = (screenWidth - 2 * stripEdge) / thumbnailsAcross;
  return { width, height: (width - 2 * stripEdge) * 0.75 + 2 * stripEdge };
}

interface ThumbnailProps {
  uri: string;
  position: number;
  width: number;
  height: number;
  isCurrent: boolean;
  onPress: (position: number) => void;
}

export const Thumbnail = memo(function Thumbnail({ uri, position, isCurrent, onPress, ...size }: ThumbnailProps) {
  const { language, themeColor } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={`${commonTexts[language].photo} ${position + 1}`}
      aria-selected={isCurrent}
      onPress={() => onPress(position)}
      style={[size, { borderWidth: stripEdge, borderColor: isCurrent ? themeColor : '#000' }]}
    >
      <RemoteImage uri={uri} style={styles.picture} />
    </Pressable>
  );
});

const styles = StyleSheet.create({ picture: { flex: 1 } });
