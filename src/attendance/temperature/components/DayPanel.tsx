import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { keepsFocus } from '../../../platform/keyboard';
import { Button, Card, Glyph, grey, radius, space, Text, typography, useTheme } from '../../../ui';
import { langPack } from '../texts';

interface DayPanelProps {
  heading: string;
  /** The edition's colour when absent. */
  headingColor?: string;
  date: string;
  /** Follows the date's label. */
  dateNote?: string;
  /** The temperature's field, and what stands below it. */
  children: ReactNode;
}

/** The frame of a declaration, of the form, and of a day without either. */
export function DayPanel({ heading, headingColor, date, dateNote = '', children }: DayPanelProps) {
  const { themeColor, language } = useTheme();
  const texts = langPack[language];
  return (
    <Card style={styles.card}>
      <Text role="heading" style={[styles.heading, { color: headingColor ?? themeColor }]}>
        {heading}
      </Text>
      <Text style={styles.label}>{texts.date + dateNote}</Text>
      <View style={styles.dateBox}>
        <Text testID="declaredDay" style={styles.date}>
          {date}
        </Text>
        <Glyph name="calendar-outline" size={20} color={grey.soft} />
      </View>
      <Text style={styles.label}>{texts.temperature}</Text>
      {children}
    </Card>
  );
}

/** Leaving the field opens the calendar above it, which would take the button away from under a slow tap. */
export function SubmitBlock({ enabled, onPress }: { enabled: boolean; onPress: () => void }) {
  const texts = langPack[useTheme().language];
  return (
    <>
      <Text style={styles.warning}>{texts.cannotChange}</Text>
      <View {...keepsFocus}>
        <Button
          label={texts.submit}
          disabled={!enabled}
          onPress={onPress}
          style={!enabled && styles.disabled}
          labelStyle={!enabled && styles.disabledLabel}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.xs },
  heading: { ...typography.heading, textAlign: 'center' },
  label: { ...typography.small, marginTop: space.s, fontWeight: '700', color: grey.soft },
  dateBox: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: grey.line,
    borderRadius: radius.m,
    backgroundColor: grey.fill,
  },
  date: { flex: 1, fontSize: 16, color: grey.text },
  warning: { ...typography.small, marginVertical: space.s, color: '#eb3d5d', textAlign: 'center' },
  disabled: { backgroundColor: '#DDD', borderColor: '#DDD' },
  disabledLabel: { color: grey.soft },
});
