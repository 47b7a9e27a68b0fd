import { StyleSheet, View } from 'react-native';
import { grey, space, Text, typography, useAnnouncement } from '../ui';

/** A white page that says in its middle why there is nothing else. */
export function CentredText({ text }: { text: string }) {
  useAnnouncement(text);
  return (
    <View role="status" style={styles.page}>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: space.l, alignItems: 'center', justifyContent: 'center', backgroundColor: grey.white },
  text: { ...typography.body, color: grey.soft, textAlign: 'center' },
});
