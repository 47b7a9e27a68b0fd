import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { lastSegment } from '../../lib/lastSegment';
import { Glyph, grey, RemoteImage, Text } from '../../ui';
import { documentLook } from '../documentLook';
import type { MediaKind } from '../messages';
import { VideoStill } from '../VideoStill';

/** Nothing for a kind of file that gets no tile. */
export function tileKind(uri: string): MediaKind | undefined {
  if (/\.(jpe?g|png)$/i.test(uri)) return 'photo';
  if (/\.(mov|mp4)$/i.test(uri)) return 'video';
  return documentLook(uri.toLowerCase()) && 'document';
}

/** Android shortens only a single line in its middle. */
function shortened(name: string, maxLength: number): string {
  const characters = [...name];
  const half = Math.max(Math.floor((maxLength - 1) / 2), 1);
  return characters.length <= maxLength
    ? name
    : `${characters.slice(0, half).join('')}…${characters.slice(-half).join('')}`;
}

interface CacheTileProps {
  uri: string;
  kind: MediaKind;
  side: number;
  isInFront: boolean;
  onOpen: (kind: MediaKind, uri: string) => void;
}

const nameSize = 8;
const nameLines = 3;

export const CacheTile = memo(function CacheTile({ uri, kind, side, isInFront, onOpen }: CacheTileProps) {
  const name = lastSegment(uri);
  const look = documentLook(name.toLowerCase());
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={() => onOpen(kind, uri)}
      style={({ pressed }) => [styles.tile, { width: side, height: side }, pressed && styles.pressed]}
    >
      {kind === 'photo' && <RemoteImage uri={uri} style={styles.fill} />}
      {kind === 'video' && <VideoStill source={isInFront ? uri : ''} veil={0.4} glyphSize={24} style={styles.fill} />}
      {look && (
        <View style={[styles.fill, styles.document, { backgroundColor: look.color }]}>
          <Glyph name={look.glyph} size={32} color={grey.white} />
        </View>
      )}
      <Text numberOfLines={nameLines} style={styles.name}>
        {shortened(name, Math.floor((side - 8) / nameSize) * nameLines)}
      </Text>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  tile: { justifyContent: 'flex-end', borderWidth: 1, borderColor: grey.white, backgroundColor: '#000' },
  pressed: { opacity: 0.6 },
  fill: { ...StyleSheet.absoluteFill },
  document: { alignItems: 'center', justifyContent: 'center' },
  // Shaded, or it would be lost on a light photo.
  name: { padding: 3, fontSize: nameSize, color: grey.white, textAlign: 'center', backgroundColor: 'rgba(0,0,0,0.3)' },
});
