import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { addMonths, monthsBetween } from '../../lib/days';
import { dateText } from '../../lib/dates';
import { IconButton } from '../IconButton';
import { MonthPage } from '../MonthGrid/MonthPage';
import { weekdayLabels } from '../MonthGrid/monthRules';
import { grey, radius, shadow, space, typography } from '../scale';
import { Text } from '../Text';
import { TextButton } from '../TextButton';
import { useTheme } from '../theme';
import { uiTexts } from '../texts';
import type { DateChoiceProps } from '.';

const noMarks = {};

/** A day chosen on the page of its month. */
export function DateCalendar({ date, title, confirm, cancel, onConfirm, onCancel }: DateChoiceProps) {
  const { darkTintColor, lightDarkThemeColor, language } = useTheme();
  const texts = uiTexts[language];
  const width = Math.min(useWindowDimensions().width - 2 * space.xl, 340);
  const [today] = useState(() => dateText(new Date()));
  const [chosen, setChosen] = useState(date);
  const [month, setMonth] = useState(() => monthsBetween(today, date));
  const turn = (name: 'play-back' | 'chevron-back' | 'chevron-forward' | 'play-forward', label: string, by: number) => (
    <IconButton name={name} label={label} size={18} color={grey.soft} onPress={() => setMonth(month + by)} />
  );
  return (
    <View role="dialog" aria-modal aria-label={title} style={[styles.card, { width }]}>
      <View style={[styles.head, { backgroundColor: darkTintColor }]}>
        {title ? <Text style={styles.title}>{title}</Text> : null}
        <Text style={styles.chosen}>{chosen}</Text>
      </View>
      <View style={styles.months}>
        {turn('play-back', texts.previousYear, -12)}
        {turn('chevron-back', texts.previousMonth, -1)}
        <Text style={styles.month}>{addMonths(today, month)}</Text>
        {turn('chevron-forward', texts.nextMonth, 1)}
        {turn('play-forward', texts.nextYear, 12)}
      </View>
      <View style={styles.weekdays}>
        {weekdayLabels[language].map((label) => (
          <Text key={label} style={[styles.weekday, { width: Math.floor(width / 7) }]}>
            {label}
          </Text>
        ))}
      </View>
      <MonthPage
        anchor={today}
        offset={month}
        width={width}
        height={6 * 40}
        activeDate={chosen}
        marks={noMarks}
        dotMode="noDot"
        todayColor={chosen === today ? darkTintColor : lightDarkThemeColor}
        selectedColor={darkTintColor}
        lastDay={null}
        onSelect={setChosen}
      />
      <View style={styles.buttons}>
        <TextButton label={cancel} color={grey.soft} onPress={onCancel} />
        <TextButton label={confirm} color={darkTintColor} onPress={() => onConfirm(chosen)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: radius.l, overflow: 'hidden', backgroundColor: grey.white, ...shadow.floating },
  head: { paddingHorizontal: space.xl, paddingVertical: space.l },
  title: { ...typography.small, color: grey.white },
  chosen: { ...typography.title, color: grey.white },
  months: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.s },
  month: { ...typography.body, flex: 1, fontWeight: '700', textAlign: 'center', color: grey.text },
  weekdays: { flexDirection: 'row', justifyContent: 'center' },
  weekday: { ...typography.tiny, textAlign: 'center', color: grey.soft },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', padding: space.s },
});
