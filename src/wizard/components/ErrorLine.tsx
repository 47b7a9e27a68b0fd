import { StyleSheet } from 'react-native';
import { Text, typography } from '../../ui';

/** What went wrong on a step; it takes no room while there is nothing to say. */
export function ErrorLine({ text }: { text: string }) {
  if (!text) return null;
  return (
    <Text role="alert" aria-live="polite" style={styles.line}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({ line: { ...typography.small, color: '#FF0000', textAlign: 'center' } });
