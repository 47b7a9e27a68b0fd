import { Pressable, StyleSheet, View } from 'react-native';
import { Text, useTheme } from '../ui';
import { placeholderTexts } from './texts/placeholder';

interface ListPlaceholderProps {
  emptyText: string;
  fontSize: number;
  /** The last load got no response, so nobody knows whether the list is empty. */
  isUnanswered: boolean;
  onRetry: () => void;
}

/** Takes the place of a list without rows. */
export function ListPlaceholder({ emptyText, fontSize, isUnanswered, onRetry }: ListPlaceholderProps) {
  const { themeColor, language } = useTheme();
  const look = [styles.text, { fontSize, lineHeight: fontSize * 1.5, color: themeColor }];
  return isUnanswered ? (
    <Pressable role="button" onPress={onRetry} style={styles.place}>
      <Text style={look}>{placeholderTexts[language].loadFailure}</Text>
    </Pressable>
  ) : (
    <View style={styles.place}>
      <Text style={look}>{emptyText}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'center', padding: 50 },
  text: { textAlign: 'center' },
});
