import { createContext, type ReactNode, useContext } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { fillIn } from '../../../lib/languages';
import { lastSegment } from '../../../lib/lastSegment';
import { isLocal } from '../../../platform/files';
import { Glyph, grey, RemoteImage, Text, useTheme } from '../../../ui';
import { thumbnailOf } from '../../photos';
import { documentLook } from '../../documentLook';
import type { Media } from '../../messages';
import { labels } from '../../texts/labels';
import { VideoStill } from '../../VideoStill';
import type { Room } from '../state';
import { GroupChatVoicePlayer } from './GroupChatVoicePlayer';

/** Whether video tiles may hold a player. Only they care, so it doesn't go through the rows. */
export const ShowsVideos = createContext(true);

interface AttachmentProps {
  room: Room;
  media: Media;
  /** Of the grid of photos, which has two rows at the most. */
  columns: 2 | 3;
  width: number;
  /** With the place of the tapped photo. */
  onOpen: (index: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** The photos, video, voice or document of a message, a quote or the composer. */
export function Attachment({ style, ...props }: AttachmentProps) {
  const { kind, urls } = props.media;
  return (
    <View style={[styles.frame, style]}>
      {kind === 'photo' && <Photos {...props} />}
      {kind === 'video' && <Video {...props} />}
      {kind === 'audio' && <GroupChatVoicePlayer key={urls[0]} url={urls[0]} />}
      {kind === 'document' && <Document {...props} />}
    </View>
  );
}

interface TileProps {
  room: Room;
  label: string;
  onPress: () => void;
  pressedOpacity?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A touch that stops the moving list opens nothing. */
const Tile = ({ room, label, onPress, pressedOpacity = 0.6, style, children }: TileProps) => (
  <Pressable
    role="button"
    aria-label={label}
    onPress={() => room.state.onScroll || onPress()}
    style={({ pressed }) => [style, pressed && !room.state.onScroll && { opacity: pressedOpacity }]}
  >
    {children}
  </Pressable>
);

function Photos({ room, media: { urls }, columns, width, onOpen }: AttachmentProps) {
  const { photo } = labels[useTheme().language];
  const side = Math.floor(width / columns);
  const most = 2 * columns;
  const hasGap = urls.length > columns && urls.length < most;
  return (
    <View style={[styles.photos, !hasGap && styles.centred, { width: columns * side }]}>
      {urls.slice(0, most).map((url, index) => (
        <Tile
          key={index}
          room={room}
          label={fillIn(photo, { number: index + 1 })}
          onPress={() => onOpen(index)}
          style={[styles.tile, { width: urls.length === 1 ? 2 * side : side, height: side }]}
        >
          <RemoteImage
            uri={isLocal(url) ? url : thumbnailOf(url)}
            fit={index === most - 1 ? 'contain' : 'cover'}
            style={StyleSheet.absoluteFill}
          />
          {index === most - 1 && urls.length > most && (
            <View style={styles.veil}>
              <Text style={styles.more}>{`+${urls.length - most}`}</Text>
            </View>
          )}
        </Tile>
      ))}
    </View>
  );
}

function Video({ room, media, onOpen }: AttachmentProps) {
  const source = useContext(ShowsVideos) ? media.urls[0] : '';
  return (
    <Tile room={room} label={labels[useTheme().language].video} onPress={() => onOpen(0)} pressedOpacity={0.8}>
      <VideoStill source={source} veil={0.65} glyphSize={30} style={styles.video} />
    </Tile>
  );
}

function Document({ room, media, onOpen }: AttachmentProps) {
  const name = media.name ?? lastSegment(media.urls[0]);
  const look = documentLook(name);
  return (
    <Tile room={room} label={name} onPress={() => onOpen(0)} style={styles.document}>
      {look && <Glyph name={look.glyph} size={16} color={look.color} />}
      <Text numberOfLines={1} ellipsizeMode="middle" style={[styles.name, { color: look?.color ?? grey.text }]}>
        {name}
      </Text>
    </Tile>
  );
}

const styles = StyleSheet.create({
  frame: { borderRadius: 8, backgroundColor: '#EEE' },
  photos: { alignSelf: 'center', flexDirection: 'row', flexWrap: 'wrap' },
  centred: { justifyContent: 'center' },
  tile: { overflow: 'hidden', borderWidth: 1, borderColor: '#EEE', borderRadius: 8, backgroundColor: grey.white },
  veil: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.75)' },
  more: { fontSize: 22, fontWeight: '700', color: grey.white },
  video: { height: 150, borderWidth: 1, borderColor: '#EEE', borderRadius: 8 },
  document: { height: 40, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 10 },
  name: { flexShrink: 1, fontSize: 14 },
});
