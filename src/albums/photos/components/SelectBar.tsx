import { StyleSheet, View } from 'react-native';
import { grey, HeaderButton, space, Text, useTheme } from '../../../ui';
import { selectionText } from '../selectionText';
import { gridTexts, photoTexts } from '../texts';

interface SelectBarProps {
  count: number;
  onSelectAll: () => void;
  onDeselectAll: () => void;
}

export function SelectBar({ count, onSelectAll, onDeselectAll }: SelectBarProps) {
  const { language, themeColor } = useTheme();
  return (
    <View style={[styles.bar, { backgroundColor: themeColor }]}>
      <Text role="status" style={styles.count}>
        {selectionText(count, language)}
      </Text>
      <HeaderButton label={gridTexts[language].selectAll} fontSize={14} onPress={onSelectAll} />
      <HeaderButton label={photoTexts[language].deselectAll} fontSize={14} onPress={onDeselectAll} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.s },
  count: { flex: 1, fontSize: 14, color: grey.white },
});
