import { StyleSheet, View } from 'react-native';
import { space, Text, useTheme } from '../../ui';
import { langPack } from '../texts';

/** Stands in the place of a notice that can't be had. */
export function Failure({ code }: { code: number | '' | null }) {
  const { language, themeColor } = useTheme();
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
