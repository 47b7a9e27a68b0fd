import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { Glyph, space, Text, typography } from '../../ui';
import { colors, lookOf } from '../statusLooks';
import { langPack, signResultRevamp } from '../texts';

interface NoticeStatusProps {
  status: string;
  /** "SUCCESS" when it is paid; null when there is nothing to say about a payment. */
  payment: string | null | undefined;
  language: LanguageCode;
}

/** The right end of a row: how the notice stands, and whether a signed one has been paid. */
export const NoticeStatus = memo(function NoticeStatus({ status, payment, language }: NoticeStatusProps) {
  const { color, glyph } = lookOf(status);
  const paid = payment === 'SUCCESS';
  return (
    <View style={styles.status}>
      <View style={styles.words}>
        {glyph && <Glyph name={glyph} size={24} color={color} />}
        <Text style={[styles.label, { color }]}>{(signResultRevamp[language] as Record<string, string>)[status]}</Text>
        {payment != null && (
          <Text style={[styles.label, { color: paid ? colors.done : colors.missed }]}>
            {langPack[language][paid ? 'paid' : 'unpaid']}
          </Text>
        )}
      </View>
      <Glyph name="chevron-forward" size={18} color={color} />
    </View>
  );
});

const styles = StyleSheet.create({
  status: { width: 84, flexDirection: 'row', alignItems: 'center', paddingRight: space.xs },
  words: { flex: 1, alignItems: 'center', gap: 2 },
  label: { ...typography.small, fontWeight: '700', textAlign: 'center' },
});
