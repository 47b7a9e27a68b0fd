import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { TileImage } from '../../../platform/image';
import { grey, Text, useTheme } from '../../../ui';
import { CheckMark } from '../../../ui/photos';
import type { AlbumPhoto } from '../../records';
import { buttonTexts } from '../texts';
import { overPhoto } from './overPhoto';

interface PhotoTileProps {
  photo: AlbumPhoto;
  position: number;
  side: number;
  /** Absent outside the select mode. */
  marked: boolean | undefined;
  onPress: (position: number) => void;
}

export const PhotoTile = memo(function PhotoTile({ photo, position, side, marked, onPress }: PhotoTileProps) {
  const { thumbnail, file_name } = photo;
  return (
    <Pressable
      role={marked === undefined ? 'button' : 'checkbox'}
      aria-label={`${buttonTexts[useTheme().language].photo} ${position + 1}`}
      aria-checked={marked}
      onPress={() => onPress(position)}
      style={[styles.tile, { width: side, height: side }]}
    >
      {thumbnail !== '' && <TileImage uri={thumbnail} width={side - 2} height={side - 2} />}
      <Text style={styles.number}>{position + 1}</Text>
      {file_name !== '' && (
        <Text numberOfLines={2} style={styles.name}>
          {file_name}
        </Text>
      )}
      {marked !== undefined && <CheckMark diameter={24} fill={marked ? 'darkorange' : '#999'} style={styles.mark} />}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  tile: { justifyContent: 'space-between', borderWidth: 1, borderColor: grey.white, backgroundColor: '#000' },
  number: { ...overPhoto, paddingHorizontal: 4, paddingTop: 2, fontSize: 14 },
  name: {
    paddingHorizontal: 2,
    fontSize: 8,
    lineHeight: 13,
    color: grey.white,
    textAlign: 'center',
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  mark: { position: 'absolute', top: 4, right: 4 },
});
