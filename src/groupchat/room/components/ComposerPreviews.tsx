import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Glyph, grey, Text, touchSize, useTheme } from '../../../ui';
import { type Media, mediaOf, type Message, senderName, shownText } from '../../messages';
import { openMedia } from '../../openMedia';
import { labels } from '../../texts/labels';
import { openAttachment } from '../downloading';
import { changeDraft, dropQuote } from '../messageActions';
import type { Room } from '../state';
import { Attachment } from './Attachment';
import { LinkedText } from './LinkedText';

interface PreviewProps {
  room: Room;
  /** Of the message field. */
  width: number;
}

/** The message that is being answered or edited. */
export function QuotePreview({ room, width, message }: PreviewProps & { message: Message }) {
  const { darkTintColor, language } = useTheme();
  const media = mediaOf(message.extra.payload);
  return (
    <Removable room={room} label={labels[language].dropQuote} onRemove={() => dropQuote(room)}>
      <View style={styles.quote}>
        <Text style={[styles.sender, { color: darkTintColor }]}>{senderName(message)}</Text>
        {media && (
          <Attachment
            room={room}
            media={media}
            columns={3}
            width={width - 32}
            onOpen={(index) => void openAttachment(room, media, index)}
          />
        )}
        <LinkedText room={room} text={shownText(message.msg)} style={styles.text} />
      </View>
    </Removable>
  );
}

/** The photos or the video that wait to be sent. */
export function FilesPreview({ room, width, media }: PreviewProps & { media: Media }) {
  const remove = () => changeDraft(room, { tempUploadedFileUrl: [], mediaMode: '' });
  return (
    <Removable room={room} label={labels[room.language].removeFiles} onRemove={remove}>
      <Attachment
        room={room}
        media={media}
        columns={3}
        width={width - 16}
        onOpen={(index) => openMedia(room, media.kind, media.urls, { index })}
      />
    </Removable>
  );
}

interface RemovableProps {
  room: Room;
  label: string;
  onRemove: () => void;
  children: ReactNode;
}

const Removable = ({ room, label, onRemove, children }: RemovableProps) => (
  <View style={styles.preview}>
    {children}
    <Pressable
      role="button"
      aria-label={label}
      disabled={room.state.isSending}
      onPress={onRemove}
      style={styles.remove}
    >
      <View style={styles.square}>
        <Glyph name="close" size={16} color="#666" />
      </View>
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  preview: { padding: 8, paddingBottom: 0 },
  quote: { gap: 3, padding: 8, borderRadius: 8, backgroundColor: '#EEE' },
  sender: { paddingRight: 20, fontSize: 13, fontWeight: '700' },
  text: { fontSize: 13, lineHeight: 18, color: '#000' },
  remove: { position: 'absolute', top: 0, right: 0, width: touchSize, height: touchSize, padding: 12 },
  square: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 8, backgroundColor: grey.white },
});
