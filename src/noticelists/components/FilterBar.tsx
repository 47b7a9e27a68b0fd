import { Pressable, StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { Glyph, radius, space, Text, TextInput, useTheme } from '../../ui';
import type { NoticeFilter } from '../filterNotices';
import { langPackExt } from '../texts';

interface FilterBarProps {
  filter: NoticeFilter;
  language: LanguageCode;
  onPick: (kind: 'month' | 'category') => void;
  onKeyword: (keyword: string) => void;
  onFocus: () => void;
  onBlur: () => void;
}

/** Month, category and keyword, below the tabs. */
export function FilterBar({ filter, language, onPick, onKeyword, onFocus, onBlur }: FilterBarProps) {
  const { themeColor } = useTheme();
  const { keyword } = langPackExt[language].string;
  const choice = (kind: 'month' | 'category', label: string) => (
    <Pressable
      role="button"
      aria-label={label}
      onPress={() => onPick(kind)}
      hitSlop={slop}
      style={({ pressed }) => [styles.control, pressed && styles.pressed]}
    >
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      <Glyph name="caret-down" size={12} color="#FFF" />
    </Pressable>
  );
  return (
    <View style={[styles.bar, { backgroundColor: themeColor }]}>
      {choice('month', filter.monthPickerValue)}
      {choice('category', filter.categoryPickerValue)}
      <TextInput
        value={filter.searchKeyWordValue}
        onChangeText={onKeyword}
        onFocus={onFocus}
        onBlur={onBlur}
        placeholder={keyword}
        placeholderTextColor="rgba(255,255,255,0.75)"
        aria-label={keyword}
        keyboardAppearance="dark"
        returnKeyType="search"
        autoCorrect={false}
        style={[styles.control, styles.keyword]}
      />
    </View>
  );
}

/** The bar's own edges above and below belong to its controls. */
const slop = { top: space.s, bottom: space.s };

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: space.s, paddingHorizontal: space.s, paddingBottom: space.s },
  control: {
    flex: 1,
    minWidth: 0,
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    paddingHorizontal: 6,
    paddingVertical: 0,
    borderWidth: 1,
    borderColor: '#FFF',
    borderRadius: radius.s,
  },
  pressed: { opacity: 0.6 },
  label: { flexShrink: 1, fontSize: 12, color: '#FFF' },
  keyword: { fontSize: 14, color: '#FFF', textAlign: 'center' },
});
