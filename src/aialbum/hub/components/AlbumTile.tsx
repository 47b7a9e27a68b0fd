import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Glyph, RemoteImage, space, Text } from '../../../ui';
import { aiAlbumPictures } from '../../../ui/pictures';
import { pageStyles } from '../../components/page';
import { Pulse } from '../../components/Pulse';
import { wandCyan } from '../../components/WandButton';
import { type AIAlbum, isWandAlbum } from '../../records';

interface AlbumTileProps {
  album: AIAlbum;
  width: number;
  isSetUp: boolean;
  onPress: (album: AIAlbum) => void;
}

export const AlbumTile = memo(function AlbumTile({ album, width, isSetUp, onPress }: AlbumTileProps) {
  const { name, image, albumType } = album;
  const hasWand = isWandAlbum(album);
  const pictureWidth = Math.floor(width - 16);
  return (
    <Pressable role="button" aria-label={name} onPress={() => onPress(album)} style={[styles.tile, { width }]}>
      <RemoteImage
        uri={image}
        fit={image ? 'cover' : 'contain'}
        standIn={aiAlbumPictures.placeholder}
        style={{ width: pictureWidth, height: Math.floor((pictureWidth * 12) / 16), borderRadius: 4 }}
      />
      <Text
        numberOfLines={2}
        style={[styles.name, albumType === 'personal' && styles.personal, hasWand && isSetUp && styles.bold]}
      >
        {name}
      </Text>
      {hasWand && (
        <Pulse style={styles.corner}>
          <Glyph name="color-wand" color={isSetUp ? wandCyan : '#CCC'} style={pageStyles.shadowed} />
        </Pulse>
      )}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  tile: { padding: space.s, gap: 6 },
  name: { fontSize: 14, lineHeight: 19, color: '#000', textAlign: 'center' },
  personal: { color: '#999' },
  bold: { fontWeight: '700' },
  corner: { position: 'absolute', top: 14, right: 14 },
});
