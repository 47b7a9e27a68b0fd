import { Pressable, StyleSheet } from 'react-native';
import { Card, Glyph, grey, space, Text, useTheme } from '../../../ui';
import type { AttendanceMonthSummary } from '../groupMonth';
import { langPack } from '../texts';

export function CalendarBar({ open, onPress }: { open: boolean; onPress: () => void }) {
  const { themeColor, language } = useTheme();
  const texts = langPack[language];
  return (
    <Pressable
      role="button"
      onPress={onPress}
      hitSlop={{ bottom: space.s }}
      style={({ pressed }) => [styles.bar, pressed && styles.pressed]}
    >
      <Glyph name={open ? 'chevron-up' : 'chevron-down'} size={16} color={themeColor} />
      <Text style={[styles.text, { color: themeColor }]}>{open ? texts.hideCalendar : texts.showCalendar}</Text>
    </Pressable>
  );
}

export function TotalsBar({ summary }: { summary: AttendanceMonthSummary }) {
  const texts = langPack[useTheme().language];
  return (
    <Card style={styles.totals}>
      <Text style={[styles.text, styles.total]}>{texts.total + summary.TOTAL}</Text>
      <Text style={[styles.text, styles.present]}>{texts.presence + summary.TOTAL_PRESENT}</Text>
      <Text style={[styles.text, styles.absent]}>{texts.absence + summary.TOTAL_ABSENT}</Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: grey.line,
    backgroundColor: grey.white,
  },
  pressed: { opacity: 0.6 },
  text: { fontSize: 13, lineHeight: 18, fontWeight: '700' },
  totals: { flexDirection: 'row', gap: space.m, marginTop: space.s, marginHorizontal: space.s, padding: space.m },
  total: { flex: 1, color: '#000' },
  present: { color: '#299c00' },
  absent: { color: '#d10202' },
});
