import { StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { Glyph, space, Text, typography } from '../../ui';
import { paymentText, statusText } from '../rowTexts';
import { colors, lookOf } from '../statusLooks';

interface NoticeStatusProps {
  status: string;
  /** Null when there is nothing to say about a payment. */
  paid: boolean | null;
  language: LanguageCode;
}

/** The right end of a row: how the notice stands, and whether a signed one has been paid. */
export function NoticeStatus({ status, paid, language }: NoticeStatusProps) {
  const { color, glyph } = lookOf(status);
  return (
    // Screen readers hear this with the title.
    <View aria-hidden style={styles.status}>
      <View style={styles.words}>
        {glyph && <Glyph name={glyph} size={24} color={color} />}
        <Text style={[styles.label, { color }]}>{statusText(status, language)}</Text>
        {paid !== null && (
          <Text style={[styles.label, { color: paid ? colors.done : colors.missed }]}>
            {paymentText(paid, language)}
          </Text>
        )}
      </View>
      <Glyph name="chevron-forward" size={18} color={color} />
    </View>
  );
}

const styles = StyleSheet.create({
  status: { width: 84, flexDirection: 'row', alignItems: 'center', paddingRight: space.xs },
  words: { flex: 1, alignItems: 'center', gap: 2 },
  label: { ...typography.small, fontWeight: '700', textAlign: 'center' },
});
