import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions } from 'react-native';
import { gallery, type GalleryKind } from '../../platform/gallery';
import { ListFrame } from '../ListFrame';
import { RemoteImage } from '../RemoteImage';
import { grey } from '../scale';
import { uiTexts } from '../texts';
import { useTheme } from '../theme';
import { CheckMark } from './CheckMark';
import { emptyGallery, GalleryPages } from './GalleryPages';

const numColumns = 4;

interface DeviceGridProps {
  kind: GalleryKind;
  /** The grid stays empty until it is pulled down. */
  waitsForPull?: boolean;
  /** The chosen entries' URIs; `gallery.fileOf` leads to their files. */
  selected: readonly string[];
  /** While so many are chosen, the other cells take no tap. */
  limit?: number;
  markColor?: string;
  onPress: (uri: string) => void;
  /** The app may not read the gallery: the grid stays empty. */
  onRefused: () => void;
}

/** The photos or videos in the phone's gallery, the newest first, to choose from. */
export function DeviceGrid(props: DeviceGridProps) {
  const { kind, waitsForPull = false, selected, limit = Infinity, markColor = '#0080db', onPress, onRefused } = props;
  const name = uiTexts[useTheme().language][kind];
  const side = Math.floor((useWindowDimensions().width - 2) / numColumns);
  const [{ photoData, isFetching, isRefreshing }, setState] = useState(emptyGallery);
  const [pages] = useState(() => new GalleryPages((count) => gallery.list(kind, count, onRefused), setState));
  useEffect(() => {
    if (!waitsForPull) void pages.next();
  }, [pages, waitsForPull]);

  const _renderPhotoGrid = (uri: string, index: number) => {
    const checked = selected.includes(uri);
    return (
      <Pressable
        role="checkbox"
        aria-label={`${name} ${index + 1}`}
        aria-checked={checked}
        disabled={!checked && selected.length >= limit}
        onPress={() => onPress(uri)}
        style={({ pressed }) => [styles.cell, { width: side, height: side }, pressed && styles.pressed]}
      >
        <RemoteImage uri={uri} standIn={kind === 'video' ? 'videocam-outline' : 'image-outline'} style={styles.fill} />
        <CheckMark diameter={24} {...(checked && { fill: markColor, ringColor: markColor })} style={styles.mark} />
      </Pressable>
    );
  };

  return (
    <ListFrame
      rows={photoData}
      renderRow={_renderPhotoGrid}
      columns={numColumns}
      refreshing={isRefreshing}
      onRefresh={() => void pages.refresh()}
      loading={isFetching}
      onEndReached={() => void pages.next()}
      endThreshold={0.85}
      style={styles.grid}
    />
  );
}

const styles = StyleSheet.create({
  grid: { padding: 1, backgroundColor: grey.white },
  cell: { borderWidth: 1, borderColor: grey.white },
  pressed: { opacity: 0.6 },
  fill: { flex: 1, backgroundColor: '#ccc' },
  mark: { position: 'absolute', right: 4, bottom: 4 },
});
