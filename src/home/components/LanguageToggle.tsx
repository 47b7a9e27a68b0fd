import { Pressable, StyleSheet } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { grey, space, Text, touchSize } from '../../ui';

export const languageToggleWidth = 86;

/** Switches between English and the region's Chinese; the one in use is white. */
export function LanguageToggle({ language, onPress }: { language: LanguageCode; onPress: () => void }) {
  const english = language === 'english';
  return (
    <Pressable role="button" aria-label={english ? '中文' : 'English'} onPress={onPress} style={styles.toggle}>
      <Text style={[styles.text, !english && styles.other]}>{'EN'}</Text>
      <Text style={styles.text}>／</Text>
      <Text style={[styles.text, english && styles.other]}>{'中文'}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  toggle: {
    width: languageToggleWidth,
    minHeight: touchSize,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingRight: space.s,
  },
  text: { fontSize: 15, lineHeight: 20, color: grey.white },
  other: { color: '#999' },
});
