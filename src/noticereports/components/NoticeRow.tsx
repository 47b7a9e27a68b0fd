import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { shortMonthNames } from '../../lib/writtenDates';
import { grey, radius, space, Text, tone, typography, useTheme } from '../../ui';
import type { SchoolNoticeRow } from '../records';
import { listTexts } from '../texts';

export type NoticeReport = 'NoticeReportReadLogSummary' | 'NoticeReportVoteResponseBySchool';

interface NoticeRowProps {
  notice: SchoolNoticeRow;
  /** It was published on the day that was tapped in the calendar. */
  marked: boolean;
  onOpen: (report: NoticeReport, notice: SchoolNoticeRow) => void;
}

/** A notice with the buttons for its two reports. */
export const NoticeRow = memo(function NoticeRow({ notice, marked, onOpen }: NoticeRowProps) {
  const { language } = useTheme();
  const { deadLine, signStatus, voteStatus } = listTexts[language];
  const { title, publish_date, end_date, cat_name, vote_status } = notice;

  const button = (report: NoticeReport, label: string, backgroundColor: string, disabled = false) => (
    <Pressable
      role="button"
      aria-label={`${label.replace('\n', language === 'english' ? ' ' : '')}, ${title}`}
      disabled={disabled}
      onPress={() => onOpen(report, notice)}
      style={({ pressed }) => [styles.button, { backgroundColor }, pressed && styles.pressed]}
    >
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
  return (
    <View testID="report-notice" style={styles.row}>
      <View accessible aria-label={publish_date} style={[styles.badge, marked && styles.marked]}>
        <Text style={styles.small}>{publish_date.slice(0, 4)}</Text>
        <Text style={styles.day}>{Number(publish_date.slice(8, 10))}</Text>
        <Text style={styles.small}>{shortMonthNames[language][Number(publish_date.slice(5, 7)) - 1]}</Text>
      </View>
      <View style={styles.lines}>
        <Text style={styles.aside}>{cat_name}</Text>
        <Text style={styles.title}>{title}</Text>
        {end_date !== '' && <Text style={styles.aside}>{deadLine + end_date}</Text>}
      </View>
      {button('NoticeReportReadLogSummary', signStatus, tone.info)}
      {button(
        'NoticeReportVoteResponseBySchool',
        voteStatus,
        vote_status === 'Y' ? tone.success : '#CCC',
        vote_status === 'N',
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    marginTop: 6,
    marginHorizontal: 6,
    paddingVertical: space.s,
    paddingHorizontal: 6,
    borderRadius: radius.m,
    backgroundColor: grey.white,
  },
  badge: {
    width: 54,
    height: 54,
    borderRadius: 27,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#2b6bd1',
  },
  marked: { backgroundColor: 'darkorange' },
  small: { fontSize: 10, lineHeight: 12, color: grey.white },
  day: { fontSize: 18, lineHeight: 20, fontWeight: '700', color: grey.white },
  lines: { flex: 1, gap: 2, paddingLeft: space.xs },
  aside: { ...typography.tiny, color: grey.soft },
  title: { fontSize: 15, lineHeight: 20, color: '#000' },
  button: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center', borderRadius: radius.s },
  pressed: { opacity: 0.6 },
  label: { ...typography.tiny, color: grey.white, textAlign: 'center' },
});
