import { Pressable, StyleSheet, View } from 'react-native';
import { fillIn } from '../../../lib/languages';
import { grey, heardInParts, Text, useTheme } from '../../../ui';
import { clockOf, includesId, mediaOf, recipientsOf, senderName, shownText } from '../../messages';
import { labels } from '../../texts/labels';
import { roomTexts } from '../../texts/room';
import { isOwn } from '../audience';
import { openAttachment } from '../downloading';
import { _onLongPress } from '../messageActions';
import type { Row } from '../prepareRows';
import type { Room } from '../state';
import { Attachment } from './Attachment';
import { LinkedText } from './LinkedText';
import { Quote } from './Quote';

export interface BubbleProps extends Omit<Row, 'isHidden' | 'separator'> {
  room: Room;
  keyword: string;
  screenWidth: number;
}

const padding = 8;
const markColors = { bookmarked: '#fc035a', unread: '#0274f5' };

export function Bubble(props: BubbleProps) {
  const { room, message, mark, isSelected, isReplied, isQuoteDeleted, keyword, screenWidth } = props;
  const { themeColor, language } = useTheme();
  const [texts, spoken] = [roomTexts[language], labels[language]];
  const { audience } = room;
  const { user_id, payload } = message.extra;
  const own = isOwn(message, audience);
  const isFromStaff = includesId(audience.staffUserIds, user_id);
  const quote = payload.status === 'reply' ? payload.message : null;
  const media = mediaOf(payload);
  const recipients = audience.isStaff ? recipientsOf(message).length : 0;

  const maxWidth = (3.8 / 5) * screenWidth;
  const hasPlayer = [payload.mediaMode, quote?.extra.payload.mediaMode].some((mode) => /audio|video/.test(mode ?? ''));
  const usualColor = own ? room.app.state.miniLightTintColor : isReplied ? '#faf6e3' : grey.white;
  const backgroundColor = isSelected ? '#999' : usualColor;
  const choose = () => _onLongPress(room, message);

  return (
    // Screen readers reach the actions through the sender's name.
    <Pressable
      {...heardInParts}
      role="article"
      onLongPress={choose}
      style={({ pressed }) => [
        styles.bubble,
        { maxWidth, minWidth: hasPlayer ? maxWidth : screenWidth / 3, backgroundColor },
        pressed && !room.state.onScroll && styles.pressed,
      ]}
    >
      <View style={[own ? styles.rightTail : styles.leftTail, { borderTopColor: backgroundColor }]} />
      <View style={styles.line}>
        <View
          accessible
          accessibilityActions={[{ name: 'longpress', label: spoken.actions }]}
          onAccessibilityAction={choose}
          style={styles.senderBox}
        >
          <Text style={[styles.sender, own && { color: themeColor }]}>
            {senderName(message)}
            <Text style={{ color: own || isFromStaff ? themeColor : '#206fc9' }}>
              {own ? texts.isSelf : isFromStaff ? texts.isStaff : texts.isParent}
            </Text>
          </Text>
        </View>
        {mark && (
          <View
            accessible
            role="img"
            aria-label={spoken[mark]}
            style={[styles.dot, { backgroundColor: markColors[mark] }]}
          />
        )}
      </View>
      {quote && (
        <Quote
          room={room}
          quote={quote}
          isDeleted={isQuoteDeleted}
          isInOwnBubble={own}
          width={maxWidth - 4 * padding}
        />
      )}
      {media && (
        <Attachment
          room={room}
          media={media}
          columns={2}
          width={maxWidth - 2 * padding}
          onOpen={(index) => void openAttachment(room, media, index)}
          style={quote && styles.belowQuote}
        />
      )}
      <LinkedText room={room} text={shownText(message.msg)} keyword={keyword} style={styles.text} />
      <View style={styles.line}>
        {message.nature === 'edited' && <Text style={styles.note}>{texts.edited}</Text>}
        {recipients > 0 && (
          <View style={styles.recipients}>
            <Text aria-label={fillIn(spoken.recipients, { count: recipients })} style={styles.number}>
              {`+${recipients}`}
            </Text>
          </View>
        )}
        <Text style={[styles.note, styles.time]}>{clockOf(message)}</Text>
      </View>
      {isReplied && <Text style={styles.replied}>{texts.replied}</Text>}
    </Pressable>
  );
}

const tail = { position: 'absolute', top: 10, borderTopWidth: 10, borderColor: 'transparent' } as const;

const styles = StyleSheet.create({
  bubble: { gap: 3, padding, borderRadius: 12 },
  pressed: { opacity: 0.6 },
  leftTail: { ...tail, left: -6, borderLeftWidth: 7 },
  rightTail: { ...tail, right: -6, borderRightWidth: 7 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  senderBox: { flexShrink: 1 },
  sender: { fontSize: 15, fontWeight: '700', color: '#000' },
  dot: { width: 8, height: 8, marginLeft: 'auto', borderRadius: 4 },
  belowQuote: { marginTop: 5 },
  text: { fontSize: 15, lineHeight: 21, color: '#222' },
  note: { fontSize: 13, color: '#666' },
  time: { marginLeft: 'auto', alignSelf: 'flex-end' },
  recipients: {
    width: 30,
    height: 30,
    justifyContent: 'center',
    borderRadius: 15,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#DDD',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  number: { fontSize: 9, color: grey.white, textAlign: 'center' },
  replied: { fontSize: 13, color: '#333', textAlign: 'right' },
});
