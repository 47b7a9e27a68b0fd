import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { weekdayOf } from '../../../lib/days';
import { weekdayNames } from '../../../lib/writtenDates';
import { Card, Glyph, type GlyphName, grey, space, Text, useTheme } from '../../../ui';
import type { ListedDay } from '../groupMonth';
import { langPack } from '../texts';

const groupLabels = {
  ON_TIME: 'status01',
  LATE: 'status02',
  LE: 'status03',
  LATE_LE: 'status04',
  SL: 'status05',
  CL: 'status06',
  ABSENCE: 'status07',
} as const;

interface DayRowProps {
  day: ListedDay;
  selected: boolean;
  showsArrival: boolean;
  showsLeaving: boolean;
}

export const DayRow = memo(function DayRow({ day, selected, showsArrival, showsLeaving }: DayRowProps) {
  const { themeColor, language } = useTheme();
  const texts = langPack[language];
  const ink = (color: string) => ({ color: selected ? grey.white : color });
  const timeLine = (icon: GlyphName, label: string, time: string) => (
    <View style={styles.time}>
      <Glyph name={icon} size={16} {...ink('#666')} />
      <Text style={[styles.small, ink('#666')]}>{`${label} ${time}`}</Text>
    </View>
  );
  return (
    <View testID="day" accessible aria-selected={selected} style={styles.row}>
      <Card style={[styles.card, selected && { backgroundColor: themeColor }]}>
        <View style={styles.left}>
          <Text style={[styles.date, ink(themeColor)]}>
            {`${day.date.replaceAll('-', '/')}(${weekdayNames[language][weekdayOf(day.date)]})`}
          </Text>
          {showsArrival && timeLine('log-in-outline', texts.in, day.arrivalTime)}
          {showsLeaving && timeLine('log-out-outline', texts.out, day.leaveTime)}
        </View>
        <View style={styles.right}>
          <Text style={[styles.caption, ink('#666')]}>{texts.attendanceStatus}</Text>
          <Text style={[styles.status, ink(day.group.color)]}>{texts[groupLabels[day.group.name]]}</Text>
        </View>
      </Card>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { paddingTop: space.s, paddingHorizontal: space.s },
  card: { flexDirection: 'row', padding: 0, paddingVertical: 10 },
  left: { flex: 1, paddingLeft: space.m, justifyContent: 'center', gap: 2 },
  date: { fontSize: 14, lineHeight: 20, fontWeight: '700' },
  time: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  small: { fontSize: 13, lineHeight: 18 },
  right: { width: '36%', paddingHorizontal: 2, justifyContent: 'center', borderLeftWidth: 1, borderColor: grey.line },
  caption: { fontSize: 11, lineHeight: 16, textAlign: 'center' },
  status: { fontSize: 16, lineHeight: 21, fontWeight: '700', textAlign: 'center' },
});
