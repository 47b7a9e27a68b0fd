import { StyleSheet, View } from 'react-native';
import { radius, space, Text, useTheme } from '../../ui';
import { langPack } from '../texts';

/** What all chosen products cost. */
export function Total({ amount, color }: { amount: string; color: string }) {
  return (
    <View style={[styles.block, { backgroundColor: color }]}>
      <View style={styles.box}>
        <Text style={styles.text}>{langPack[useTheme().language].total}</Text>
        <Text style={styles.text}>{`$${amount}`}</Text>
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
