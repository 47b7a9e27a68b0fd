import { StyleSheet, View } from 'react-native';
import { grey, space, Text } from '../../ui';

const shades = ['#333', '#484848', '#5c5c5c'] as const;

/** Says above a report what it is about; each band below the first is a little lighter. */
export const Band = ({ text, level = 0 }: { text: string; level?: 0 | 1 | 2 }) => (
  <View style={[styles.band, { backgroundColor: shades[level] }]}>
    <Text numberOfLines={3} style={styles.text}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  band: { paddingVertical: 6, paddingHorizontal: space.m },
  text: { fontSize: 14, lineHeight: 20, color: grey.white, textAlign: 'center' },
});
