import { StyleSheet, View } from 'react-native';
import { LoadFailure, space, Text, useTheme } from '../../ui';
import { langPack } from '../texts';

interface FailureProps {
  /** Null when there was no response: then it can be tried again. */
  code: number | null;
  onRetry: () => void;
}

/** Stands in the place of a notice that can't be had. */
export function Failure({ code, onRetry }: FailureProps) {
  const { language, themeColor } = useTheme();
  if (code === null) return <LoadFailure what="page" onRetry={onRetry} />;
  const { errorText, errorCode } = langPack[language];
  return (
    <View style={styles.page}>
      <Text style={[styles.text, { color: themeColor }]}>{`${errorText}\n${errorCode}${code}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl },
  text: { fontSize: 17, lineHeight: 26, textAlign: 'center' },
});
