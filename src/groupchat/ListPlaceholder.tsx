import { StyleSheet, View } from 'react-native';
import { LoadFailure, Text, useTheme } from '../ui';

interface ListPlaceholderProps {
  emptyText: string;
  fontSize: number;
  /** Given when the last load got no response, so that nobody knows whether the list is empty. */
  onRetry: (() => void) | false;
}

/** Takes the place of a list without rows. */
export function ListPlaceholder({ emptyText, fontSize, onRetry }: ListPlaceholderProps) {
  const { themeColor: color } = useTheme();
  if (onRetry) return <LoadFailure what="list" onRetry={onRetry} />;
  return (
    <View style={styles.place}>
      <Text style={[styles.text, { fontSize, lineHeight: fontSize * 1.5, color }]}>{emptyText}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'center', padding: 50 },
  text: { textAlign: 'center' },
});
