import { Pressable, StyleSheet, type TextStyle, View } from 'react-native';
import { Glyph, radius, space, Text, touchSize, useTheme } from '../../ui';
import { isChosen } from '../reply/answers';
import { priceText, quantityOf } from '../reply/products';
import { langPack } from '../texts';
import type { AnswerProps } from './AnswerRow';

export const quantityHeight = 36;

/** What a product costs, how many of it the family takes, and what they come to. */
export function ProductLine({ questionId, answer, page, active, inReport, color }: AnswerProps & { color: string }) {
  const { quantity } = langPack[useTheme().language];
  const chosen = isChosen(answer);
  const count = inReport ? quantityOf({ ...answer, default_qty: 0 }) : chosen ? quantityOf(answer) : 0;
  const open = active && chosen;
  const column = (text: string, style?: TextStyle) => (
    <View style={styles.untouched}>
      <Text style={[styles.text, chosen && styles.strong, style]}>{text}</Text>
    </View>
  );
  return (
    <View style={styles.line}>
      {column(priceText(answer.price, inReport))}
      {column('x')}
      <Pressable
        role="button"
        aria-label={`${quantity} ${count}`}
        disabled={!open}
        onPress={() => page._setQuantity({ question: questionId, answer: answer.id })}
        style={({ pressed }) => [styles.button, pressed && styles.pressed, !open && styles.untouched]}
      >
        <View style={[styles.quantity, { borderColor: chosen ? color : '#CCC' }]}>
          <Text style={[styles.text, chosen && styles.strong, { color }]}>{count}</Text>
          <Glyph name="chevron-expand" size={16} color={color} />
        </View>
      </Pressable>
      {column('=')}
      {column(count > 0 ? priceText(answer.price * count, inReport) : '$0.0', styles.amount)}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs + 2,
    marginLeft: 'auto',
    pointerEvents: 'box-none',
  },
  // A tap on it chooses the answer below.
  untouched: { pointerEvents: 'none' },
  text: { fontSize: 14, color: '#333' },
  strong: { fontWeight: '700' },
  button: { minHeight: touchSize, marginVertical: (quantityHeight - touchSize) / 2, justifyContent: 'center' },
  quantity: {
    minWidth: touchSize,
    minHeight: quantityHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingHorizontal: space.xs,
    borderWidth: 1,
    borderRadius: radius.s,
    backgroundColor: '#FFF',
  },
  pressed: { opacity: 0.6 },
  amount: { minWidth: 56, textAlign: 'right' },
});
