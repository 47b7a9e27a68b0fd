import { StyleSheet, View } from 'react-native';
import { radius, space, Text, useTheme } from '../../ui';
import { priceText } from '../reply/products';
import { langPack } from '../texts';

/** What all chosen products cost. */
export function Total({ amount, color }: { amount: number; color: string }) {
  return (
    <View style={[styles.block, { backgroundColor: color }]}>
      <View style={styles.box}>
        <Text style={styles.text}>{langPack[useTheme().language].total}</Text>
        <Text style={styles.text}>{priceText(amount)}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { margin: space.s, padding: space.s, borderRadius: space.s },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: space.m,
    borderRadius: radius.s,
    backgroundColor: '#EEE',
  },
  text: { fontSize: 16, fontWeight: '700', color: '#000' },
});
