import { StyleSheet, View } from 'react-native';
import { grey, radius, space, Text, typography, useTheme } from '../../ui';
import { chipsOf, type LibraryCriteria } from './criteria';
import { langPack } from './texts';

/** The quota, and a chip for each criterion. */
export function LibraryBar({ quota, criteria }: { quota: number | null; criteria: LibraryCriteria }) {
  const { language, darkTintColor, extraLightTintColor } = useTheme();
  const chips = chipsOf(criteria, language);
  const colors = { color: darkTintColor, backgroundColor: extraLightTintColor };
  return (
    <View style={styles.bar}>
      <Text style={styles.quota}>{`${langPack[language].hitQuotaCount}${quota ?? '–'}`}</Text>
      {chips.length > 0 && (
        <View style={styles.chips}>
          {chips.map((chip) => (
            <Text key={chip} testID="chip" numberOfLines={1} style={[styles.chip, colors]}>
              {chip}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    gap: space.s,
    paddingVertical: space.s,
    paddingHorizontal: space.m,
    borderBottomWidth: 1,
    borderColor: grey.line,
    backgroundColor: grey.white,
  },
  quota: { ...typography.body, fontWeight: '700', color: grey.text, textAlign: 'right' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  chip: {
    ...typography.small,
    maxWidth: '100%',
    paddingVertical: 3,
    paddingHorizontal: 10,
    overflow: 'hidden',
    borderRadius: radius.m,
  },
});
