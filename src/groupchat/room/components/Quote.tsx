import { Pressable, StyleSheet, View } from 'react-native';
import { grey, heardInParts, Text, useTheme } from '../../../ui';
import { clockOf, dayOf, includesId, mediaOf, type Message, senderName, shownText } from '../../messages';
import { roomTexts } from '../../texts/room';
import { isOwn } from '../audience';
import { openAttachment } from '../downloading';
import type { Room } from '../state';
import { Attachment } from './Attachment';
import { LinkedText } from './LinkedText';

interface QuoteProps {
  room: Room;
  quote: Message;
  isDeleted: boolean;
  isInOwnBubble: boolean;
  /** Of its content, at the most. */
  width: number;
}

/** What a reply answers. It takes its touches itself, so that a long press here chooses nothing. */
export function Quote({ room, quote, isDeleted, isInOwnBubble, width }: QuoteProps) {
  const { themeColor, language } = useTheme();
  const { isStaff, deletedMsg } = roomTexts[language];
  const media = mediaOf(quote.extra.payload);
  return (
    <Pressable {...heardInParts} style={[styles.box, isInOwnBubble && styles.white]}>
      <View aria-hidden={isDeleted} style={styles.content}>
        <Text style={[styles.sender, isOwn(quote, room.audience) && { color: themeColor }]}>
          {senderName(quote) + (includesId(room.audience.staffUserIds, quote.extra.user_id) ? isStaff : '')}
        </Text>
        {media && (
          <Attachment
            room={room}
            media={media}
            columns={2}
            width={width}
            onOpen={(index) => void openAttachment(room, media, index)}
          />
        )}
        <LinkedText room={room} text={shownText(quote.msg)} style={styles.text} />
        <Text style={styles.time}>{`${dayOf(quote)} ${clockOf(quote)}`}</Text>
      </View>
      {isDeleted && (
        <View style={styles.cover}>
          <Text style={styles.deleted}>{deletedMsg}</Text>
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { borderRadius: 8, backgroundColor: '#EEE' },
  white: { backgroundColor: grey.white },
  content: { gap: 3, padding: 8 },
  sender: { fontSize: 13, fontWeight: '700', color: '#000' },
  text: { fontSize: 13, lineHeight: 18, color: '#222' },
  time: { fontSize: 11, color: grey.soft, textAlign: 'right' },
  cover: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    padding: 8,
    borderRadius: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.95)',
  },
  deleted: { fontSize: 11, color: grey.white, textAlign: 'center' },
});
