import { Pressable, StyleSheet, View } from 'react-native';
import { fillIn } from '../../lib/languages';
import { Glyph, grey, RemoteImage, space, Spinner, Text, useTheme } from '../../ui';
import { pictures } from '../../ui/pictures';
import { staffPhoto } from '../photos';
import { labels } from '../texts/labels';
import { listTexts } from '../texts/list';
import type { ConversationRow } from './conversations';
import type { ClassMaster, GroupStanding } from './rowValues';

interface StaffRowProps {
  row: ConversationRow;
  master: ClassMaster | undefined;
  standing: GroupStanding;
  hasBookmarks: boolean;
  /** Photos are loaded only while the list is in front. */
  isInFront: boolean;
  onPress: () => void;
}

export function StaffRow({ row, master, standing, hasBookmarks, isInFront, onPress }: StaffRowProps) {
  const { themeColor, lightTintColor, darkTintColor, language } = useTheme();
  const { preview, isFromStaff, lastMessage, unread } = standing;
  const title = row.name + listTexts[language].parent;
  const spoken = [title, unread > 0 && fillIn(labels[language].newCount, { count: unread }), preview];
  return (
    <Pressable
      role="button"
      aria-label={spoken.filter(Boolean).join(', ')}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={[styles.avatar, { borderColor: lightTintColor }]}>
        <RemoteImage
          uri={master && isInFront ? staffPhoto(master.photo) : ''}
          standIn={pictures.portraitTeacher}
          style={StyleSheet.absoluteFill}
        />
        {master ? (
          <Text numberOfLines={1} style={[styles.master, { color: darkTintColor, backgroundColor: lightTintColor }]}>
            {master.name}
          </Text>
        ) : (
          <Spinner size={22} color={grey.white} />
        )}
      </View>
      {hasBookmarks && (
        <View testID="bookmarked" style={styles.bookmark}>
          <Glyph name="bookmark" size={18} color={themeColor} />
        </View>
      )}
      <View style={styles.texts}>
        <Text style={[styles.title, row.is_class_master === 'Y' && styles.bold]}>{title}</Text>
        {preview !== '' && (
          <Text numberOfLines={2} style={[styles.preview, !isFromStaff && [styles.ofParent, { color: themeColor }]]}>
            {preview}
          </Text>
        )}
      </View>
      {lastMessage === undefined ? <Spinner size={22} color={lightTintColor} /> : <TimesAndCount {...standing} />}
      <Glyph name="chevron-forward" size={18} color={themeColor} />
    </Pressable>
  );
}

function TimesAndCount({ lastMessage, lastVisit, unread, isCounting }: GroupStanding) {
  const { themeColor, lightTintColor, language } = useTheme();
  const { lastMsg, lastRead } = listTexts[language];
  const isHot = unread > 0;
  const withCaptions = isHot && lastMessage !== '';
  return (
    <>
      <View style={styles.times}>
        {withCaptions && <Text style={[styles.time, styles.caption, { color: themeColor }]}>{lastMsg}</Text>}
        <Text style={[styles.time, isHot && { color: themeColor }]}>{lastMessage}</Text>
        {withCaptions && (
          <>
            <Text style={[styles.time, styles.caption, styles.visit, styles.foot]}>{lastRead}</Text>
            <Text style={[styles.time, styles.visit]}>{lastVisit}</Text>
          </>
        )}
      </View>
      <View style={styles.countPlace}>
        <View style={isHot ? [styles.count, { backgroundColor: themeColor }] : styles.dot}>
          {isHot && <Text style={styles.number}>{unread}</Text>}
        </View>
        {isCounting && (
          <View style={styles.counting}>
            <Spinner size={18} color={lightTintColor} />
          </View>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, padding: 10, backgroundColor: grey.white },
  pressed: { opacity: 0.6 },
  avatar: {
    width: 60,
    height: 60,
    borderRadius: 30,
    borderWidth: 1,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  master: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: 10,
    paddingBottom: 3,
    fontSize: 9,
    lineHeight: 13,
    textAlign: 'center',
  },
  bookmark: { position: 'absolute', top: 6, left: 6 },
  texts: { flex: 1, gap: space.xs, paddingLeft: space.xs },
  title: { fontSize: 15, color: grey.text },
  bold: { fontWeight: '700' },
  preview: { fontSize: 12, lineHeight: 17, color: '#666' },
  ofParent: { fontWeight: '700', opacity: 0.7 },
  times: { alignItems: 'flex-end' },
  time: { fontSize: 11, lineHeight: 14, color: '#999' },
  caption: { fontWeight: '700', textDecorationLine: 'underline' },
  visit: { color: '#216bbf' },
  foot: { marginTop: space.xs },
  countPlace: { minWidth: 18, height: 18, alignItems: 'center', justifyContent: 'center' },
  count: { minWidth: 18, height: 18, borderRadius: 9, paddingHorizontal: 3, justifyContent: 'center' },
  number: { fontSize: 10, fontWeight: '700', color: grey.white, textAlign: 'center' },
  dot: { width: 9, height: 9, borderRadius: 4.5, backgroundColor: '#DDD' },
  counting: { position: 'absolute' },
});
