import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { Glyph, grey, radius, showMessage, space, Text, typography } from '../../ui';
import type { CalendarEvent } from './calls';
import { dayOfMonth } from './dayRows';
import { langPack } from './texts';

interface EventRowProps {
  event: CalendarEvent;
  /** Its day is the one that is selected in the grid. */
  selected: boolean;
  language: LanguageCode;
}

const labelColors = { holiday: '#046bbf', activity: '#4b9902' };

/** One day of a holiday or an activity. A tap shows the school's remark, where there is one. */
export const EventRow = memo(function EventRow({ event, selected, language }: EventRowProps) {
  const { start, is_holiday, title, remark } = event;
  const texts = langPack[language];
  const kind = is_holiday === 'Y' ? 'holiday' : 'activity';
  const content = (
    <>
      <View style={[styles.badge, selected && styles.selected]}>
        <Text style={styles.day}>{dayOfMonth(start)}</Text>
      </View>
      <View style={styles.middle}>
        {is_holiday !== null && <Text style={[styles.label, { color: labelColors[kind] }]}>{texts[kind]}</Text>}
        <Text style={styles.title}>{title}</Text>
      </View>
    </>
  );
  if (remark === null) {
    return (
      <View testID="event" accessible style={styles.row}>
        {content}
      </View>
    );
  }
  return (
    <Pressable
      testID="event"
      role="button"
      onPress={() => showMessage('', remark, texts.iGotIt)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {content}
      <Glyph name="information-circle-outline" color={grey.soft} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderColor: grey.line,
  },
  pressed: { backgroundColor: grey.fill },
  badge: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: '#00a8cc',
  },
  selected: { backgroundColor: 'red' },
  day: { ...typography.heading, color: grey.white },
  middle: { flex: 1 },
  label: { ...typography.small, fontWeight: '700' },
  title: { ...typography.body, color: grey.text },
});
