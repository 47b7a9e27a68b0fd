import { StyleSheet } from 'react-native';
import { Text } from '../../ui';

/** Says in grey what a step asks for. */
export const Description = ({ text }: { text: string }) => <Text style={styles.text}>{text}</Text>;

const styles = StyleSheet.create({ text: { fontSize: 18, lineHeight: 25, color: '#999999', textAlign: 'center' } });
