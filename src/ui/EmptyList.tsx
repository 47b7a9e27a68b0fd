import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { grey, space, typography } from './scale';
import { Text } from './Text';

/** The line at the top of a list that turned out to hold nothing. */
export const EmptyList = ({ text, style }: { text: string; style?: StyleProp<TextStyle> }) => (
  <View role="status" style={styles.bar}>
    <Text style={[styles.text, style]}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  bar: { minHeight: 50, paddingHorizontal: space.l, alignItems: 'center', justifyContent: 'center' },
  text: { ...typography.body, color: grey.soft, textAlign: 'center' },
});
