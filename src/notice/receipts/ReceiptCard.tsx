import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { shortMonthNames } from '../../lib/writtenDates';
import { Glyph, type GlyphName, grey, radius, space, Text, tone, touchSize, typography } from '../../ui';
import type { PaymentReceipt } from './calls';
import { ReceiptDetails } from './ReceiptDetails';
import { langPack } from './texts';

interface ReceiptCardProps {
  receipt: PaymentReceipt;
  open: boolean;
  /** The keywords to highlight. */
  searchText: string;
  language: LanguageCode;
  onToggle: (receipt: PaymentReceipt) => void;
  onOpenPdf: (receipt: PaymentReceipt) => void;
}

/** One receipt in the payment history. */
export const ReceiptCard = memo(function ReceiptCard(props: ReceiptCardProps) {
  const { receipt, open, searchText, language, onToggle, onOpenPdf } = props;
  const texts = langPack[language];
  const [year, month, day] = receipt.receipt_date.split('-');
  return (
    <View testID="receipt" style={[styles.card, open && styles.open]}>
      <View accessible style={styles.summary}>
        <View style={styles.date}>
          <Text style={styles.day}>{day}</Text>
          <Text style={styles.month}>{shortMonthNames[language][Number(month) - 1]}</Text>
          <Text style={styles.year}>{year}</Text>
        </View>
        <View style={styles.names}>
          <Text numberOfLines={1} style={styles.account}>
            {receipt.account_name}
          </Text>
          <Text numberOfLines={1} style={styles.school}>
            {receipt.school_name_zh}
          </Text>
          <Text numberOfLines={1} style={styles.number}>
            {receipt.receipt_no}
          </Text>
        </View>
        <View style={styles.payment}>
          <Text style={styles.success}>{texts.success}</Text>
          <Text style={styles.amount}>{`$${receipt.total_price}`}</Text>
          {receipt.psp_name !== '' && (
            <Text numberOfLines={1} style={styles.provider}>
              {receipt.psp_name}
            </Text>
          )}
        </View>
      </View>
      <View style={styles.bar}>
        <BarButton
          text={open ? texts.hideDetails : texts.viewDetails}
          of={receipt.receipt_no}
          glyph={open ? 'chevron-up' : 'chevron-down'}
          color={grey.soft}
          onPress={() => onToggle(receipt)}
        />
        <BarButton
          text={texts.receiptPDF}
          of={receipt.receipt_no}
          glyph="document-text-outline"
          color={receipt.file ? '#e00934' : '#CCC'}
          onPress={() => onOpenPdf(receipt)}
        />
      </View>
      {open && <ReceiptDetails receipt={receipt} searchText={searchText} language={language} />}
    </View>
  );
});

interface BarButtonProps {
  text: string;
  /** The receipt's number, by which screen readers tell one card's button from another's. */
  of: string;
  glyph: GlyphName;
  color: string;
  onPress: () => void;
}

const BarButton = ({ text, of, glyph, color, onPress }: BarButtonProps) => (
  <Pressable
    role="button"
    aria-label={`${text}: ${of}`}
    onPress={onPress}
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
  >
    <Glyph name={glyph} size={18} color={color} />
    <Text style={[styles.buttonText, { color }]}>{text}</Text>
  </Pressable>
);

const tag = {
  ...typography.tiny,
  overflow: 'hidden',
  paddingHorizontal: 6,
  paddingVertical: 1,
  borderRadius: 4,
} as const;

const styles = StyleSheet.create({
  card: {
    marginTop: space.s,
    marginHorizontal: space.s,
    // Makes up for the thinner border, so that nothing moves as the card opens.
    padding: 1,
    borderWidth: 1,
    borderColor: '#CCC',
    borderRadius: radius.m,
    backgroundColor: grey.white,
  },
  open: { padding: 0, borderWidth: 2, borderColor: '#AAA' },
  summary: { flexDirection: 'row', alignItems: 'center', gap: space.s, padding: 10 },
  date: {
    width: 50,
    alignItems: 'center',
    paddingVertical: space.xs,
    borderRadius: radius.s,
    backgroundColor: grey.fill,
  },
  day: { fontSize: 20, lineHeight: 24, fontWeight: '700', color: grey.text },
  month: { ...typography.tiny, fontWeight: '700', color: grey.text },
  year: { ...typography.tiny, color: grey.soft },
  names: { flex: 1 },
  account: { fontSize: 18, lineHeight: 24, fontWeight: '700', color: grey.text },
  school: { ...typography.small, color: grey.text },
  number: { ...typography.small, color: grey.soft },
  payment: { maxWidth: '45%', alignItems: 'flex-end', gap: 2 },
  success: { ...tag, fontWeight: '700', color: grey.white, backgroundColor: tone.success },
  amount: { fontSize: 20, lineHeight: 26, fontWeight: '700', color: grey.text },
  provider: { ...tag, color: grey.soft, backgroundColor: grey.line },
  bar: { flexDirection: 'row', borderTopWidth: 1, borderColor: grey.line },
  button: { flex: 1, height: touchSize, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  pressed: { opacity: 0.5 },
  buttonText: { fontSize: 14 },
});
