import { ScrollView, StyleSheet, View } from 'react-native';
import { Button, grey, IconButton, space, Text, touchSize, useTheme } from '../../../ui';
import { isMediaKind, type Message, shownText } from '../../messages';
import { labels } from '../../texts/labels';
import { kindText } from '../draft';
import { releaseMessage, remind } from '../messageActions';
import { readStatus } from '../readStatus';
import type { Room } from '../state';

/** Who has read a message of the member's own, and the reminder for the rest. */
export function ReadStatusPanel({ room, message }: { room: Room; message: Message }) {
  const { themeColor, language } = useTheme();
  const { texts, state } = room;
  const { mediaMode } = message.extra.payload;
  const title = shownText(message.msg) || (isMediaKind(mediaMode) ? kindText(mediaMode, texts) : '');
  const rows = readStatus(message, state.folded.readlogMessages, room.audience);
  const remindUserIds = rows.filter(({ hasRead }) => !hasRead).map(({ id }) => id);
  return (
    <View style={styles.layer}>
      <View role="dialog" aria-modal aria-label={texts.readlog} style={[styles.box, { borderColor: themeColor }]}>
        <View style={[styles.bar, { backgroundColor: themeColor }]}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <IconButton
            name="close"
            label={labels[language].close}
            color={grey.white}
            onPress={() => releaseMessage(room)}
          />
        </View>
        <ScrollView role="list">
          {rows.map(({ name, isStaff, hasRead }, index) => (
            <View key={index} accessible role="listitem" style={styles.row}>
              <Text style={styles.name}>{name + (isStaff ? texts.isStaff : '')}</Text>
              <Text style={hasRead ? styles.read : styles.unread}>{hasRead ? texts.read : texts.unread}</Text>
            </View>
          ))}
        </ScrollView>
        <View style={styles.foot}>
          <Text style={[styles.note, { color: themeColor }]}>{texts.readlogRemind}</Text>
          {remindUserIds.length > 0 && (
            <Button
              label={texts.batchRemind}
              busy={state.isSending}
              onPress={() => remind(room, message, remindUserIds)}
            />
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, padding: 20, backgroundColor: 'rgba(0, 0, 0, 0.65)' },
  box: { flex: 1, overflow: 'hidden', borderWidth: 3, borderRadius: 8, backgroundColor: grey.white },
  bar: { height: 44, flexDirection: 'row', alignItems: 'center', paddingLeft: touchSize },
  title: { flex: 1, fontSize: 15, fontWeight: '700', color: grey.white, textAlign: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    padding: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: grey.line,
  },
  name: { flex: 1, fontSize: 14, color: '#000' },
  read: { fontSize: 14, color: '#347deb' },
  unread: { fontSize: 14, color: '#eb3434' },
  foot: { gap: space.s, padding: space.s, borderTopWidth: StyleSheet.hairlineWidth, borderColor: grey.line },
  note: { fontSize: 12, lineHeight: 16, textAlign: 'justify' },
});
