import { Pressable, StyleSheet, View } from 'react-native';
import { grey, radius, space, Text, touchSize, typography, useTheme } from '../../ui';
import { listTypes } from './calls';
import { filterPack } from './texts';

/** The four types of list, the chosen one in a frame. */
export function TypeRows({ chosen, onChoose }: { chosen: number; onChoose: (index: number) => void }) {
  const { language, themeColor, darkTintColor } = useTheme();
  const texts = filterPack[language];
  return (
    <View role="radiogroup" aria-label={texts.typeTxt} style={styles.rows}>
      <Text style={styles.label}>{texts.typeTxt}</Text>
      {listTypes.map((type, index) => (
        <Pressable
          key={type}
          role="radio"
          aria-checked={index === chosen}
          onPress={() => onChoose(index)}
          style={[styles.row, index === chosen && { borderColor: themeColor }]}
        >
          <Text style={[styles.name, index === chosen && { color: darkTintColor }]}>
            {texts[`typeTxt_${type}_video`]}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: space.xs },
  label: { ...typography.small, fontWeight: '700', color: grey.soft },
  row: {
    minHeight: touchSize,
    justifyContent: 'center',
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: radius.m,
  },
  name: { fontSize: 16, color: grey.text },
});
