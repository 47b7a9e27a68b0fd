import { StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { grey, space, Text, tone, typography } from '../../ui';
import type { PaymentReceipt } from './calls';
import { splitAtKeywords } from './search';
import { langPack } from './texts';

interface ReceiptDetailsProps {
  receipt: PaymentReceipt;
  searchText: string;
  language: LanguageCode;
}

/** What an open card adds: the items with the keywords highlighted, the discount and the total. */
export function ReceiptDetails({ receipt, searchText, language }: ReceiptDetailsProps) {
  const texts = langPack[language];
  const highlighted = (name: string) =>
    splitAtKeywords(name, searchText).map((piece, index) =>
      index % 2 === 0 ? (
        piece
      ) : (
        <Text key={index} testID="highlight" style={styles.highlight}>
          {piece}
        </Text>
      ),
    );
  return (
    <View style={styles.details}>
      <Text style={styles.heading}>{texts.paymentDetails}</Text>
      {receipt.item.map(({ name, qty, price, total }, index) => (
        <View key={index} style={styles.line}>
          <View style={styles.left}>
            <Text style={styles.bold}>{highlighted(name)}</Text>
            <Text style={styles.quantity}>{`${texts.quantity}: ${qty} x $${price}`}</Text>
          </View>
          <Text style={styles.plain}>{`$${total}`}</Text>
        </View>
      ))}
      {parseInt(receipt.item_total_discount, 10) > 0 && (
        <View style={styles.line}>
          <Text style={styles.discount}>{texts.allowance}</Text>
          <Text style={styles.discount}>{`($${receipt.item_total_discount})`}</Text>
        </View>
      )}
      <View style={styles.total}>
        <Text style={styles.bold}>{texts.total}</Text>
        <Text style={styles.bold}>{`$${receipt.total_price}`}</Text>
      </View>
    </View>
  );
}

const line = { flexDirection: 'row', justifyContent: 'space-between', gap: space.m } as const;

const styles = StyleSheet.create({
  details: { gap: space.s, padding: space.m, borderTopWidth: 1, borderColor: grey.line },
  heading: { ...typography.tiny, fontWeight: '700', letterSpacing: 0.5, color: grey.soft },
  line,
  total: { ...line, paddingTop: space.s, borderTopWidth: 1, borderColor: grey.line },
  left: { flex: 1 },
  plain: { ...typography.body, color: grey.text },
  bold: { ...typography.body, fontWeight: '700', color: grey.text },
  highlight: { backgroundColor: '#bef74a' },
  quantity: { ...typography.small, color: grey.soft },
  discount: { ...typography.body, color: tone.info },
});
