import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { addDays, weekdayOf } from '../../../lib/days';
import { sameId } from '../../../lib/sameId';
import { shortWeekdayNames } from '../../../lib/writtenDates';
import { ErrorBoundary, grey, RemoteImage, Text, useTheme } from '../../../ui';
import { pictures } from '../../../ui/pictures';
import { smallPhoto } from '../../photos';
import { dayOf } from '../../messages';
import { roomTexts } from '../../texts/room';
import { isOwn } from '../audience';
import type { Row } from '../prepareRows';
import { Bubble, type BubbleProps } from './Bubble';

type MessageRowProps = Row & BubbleProps & { today: string };

export const MessageRow = memo(function MessageRow(props: MessageRowProps) {
  const { isHidden, separator, today, ...bubble } = props;
  const { room, message } = bubble;
  const { isStaff, members } = room.audience;
  const own = isOwn(message, room.audience);
  const photo = isStaff && !own && members.find(({ user_id }) => sameId(user_id, message.extra.user_id))?.user_photo;
  return (
    <ErrorBoundary name="chat message">
      {separator && <DaySeparator day={dayOf(message)} today={today} isFaint={separator === 'faint'} />}
      {!isHidden && (
        <View style={[styles.row, own && styles.own, isStaff && styles.forStaff]}>
          {photo ? <RemoteImage uri={smallPhoto(photo)} standIn={pictures.portraitBlank} style={styles.photo} /> : null}
          <Bubble {...bubble} />
        </View>
      )}
    </ErrorBoundary>
  );
});

function DaySeparator({ day, today, isFaint }: { day: string; today: string; isFaint: boolean }) {
  const { language } = useTheme();
  const texts = roomTexts[language];
  const name = day === today ? texts.today : day === addDays(today, -1) ? texts.yesterday : day;
  const weekday = shortWeekdayNames[language][weekdayOf(day)];
  return (
    <View style={[styles.separator, isFaint && styles.faint]}>
      <Text role="heading" style={styles.day}>
        {weekday ? `${name} (${weekday})` : name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, paddingHorizontal: 10, paddingBottom: 10 },
  own: { justifyContent: 'flex-end' },
  forStaff: { paddingBottom: 20 },
  photo: { width: 30, height: 30, borderRadius: 15 },
  separator: {
    alignSelf: 'center',
    marginVertical: 15,
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: grey.white,
  },
  faint: { opacity: 0.35 },
  day: { fontSize: 13, fontWeight: '700', color: '#000' },
});
