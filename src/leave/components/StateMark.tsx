import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { isTabletSize } from '../../lib/tablet';
import { Glyph, Text, useTheme } from '../../ui';
import type { ApprovalState, ListedRequest } from '../records';
import { sharedTexts } from '../texts';

export const stateColors: Record<ApprovalState, string> = { pending: '#397ed3', accept: '#446d12', reject: '#c62b2b' };

/** What a screen reader says of a row: its lines, and what the mark shows. */
export function rowLabel(lines: string[], { approval_status, file }: ListedRequest, language: LanguageCode): string {
  const texts = sharedTexts[language];
  return [...lines, texts[approval_status], file && texts.hasDocument].filter(Boolean).join(', ');
}

/** The right end of a row: whether the request has a document, and how it stands. */
export const StateMark = memo(function StateMark({ state, hasFile }: { state: ApprovalState; hasFile: boolean }) {
  const { language } = useTheme();
  const maxWidth = isTabletSize(useWindowDimensions()) ? 210 : 70;
  const color = stateColors[state];
  return (
    <View style={styles.mark}>
      <Glyph name="attach" size={16} color={hasFile ? color : '#CCC'} />
      <Text numberOfLines={2} style={[styles.label, { color, maxWidth, fontSize: language === 'english' ? 12 : 14 }]}>
        {sharedTexts[language][state]}
      </Text>
      <Glyph name="chevron-forward" size={17} color={color} />
    </View>
  );
});

const styles = StyleSheet.create({
  mark: { flexDirection: 'row', alignItems: 'center' },
  label: { fontWeight: 'bold' },
});
