import { StyleSheet, View } from 'react-native';
import { grey, space, typography } from './scale';
import { Text } from './Text';

/** The bar above a list that turned out to hold nothing. */
export const EmptyList = ({ text }: { text: string }) => (
  <View role="status" style={styles.bar}>
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  bar: { padding: space.l, alignItems: 'center', backgroundColor: grey.line },
  text: { ...typography.body, color: grey.soft, textAlign: 'center' },
});
