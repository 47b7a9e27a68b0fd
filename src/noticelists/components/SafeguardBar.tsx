/*
 * Shows whether the safeguard is on, as a switch with its label beneath. The bar holds no state:
 * it draws what it is given and passes the wanted value to its owner.
 */
import { StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { Switch, Text, useTheme } from '../../ui';
import type { SafeguardState } from '../safeguard';
import { safeguardTexts } from '../texts';

interface SafeguardBarProps {
  state: SafeguardState;
  language: LanguageCode;
  onChange: (on: boolean) => void;
}

/** The signature safeguard's switch, below the list. */
export function SafeguardBar({ state: { laEnabled, laType }, language, onChange }: SafeguardBarProps) {
  const { themeColor } = useTheme();
  // Joined without a space, so any gap must be in the texts. The switch carries the same label,
  // hence the visible copy is hidden from screen readers.
  const label = laType + safeguardTexts[language][laEnabled ? 'on' : 'off'];
  return (
    <View style={[styles.bar, { backgroundColor: themeColor }]}>
      <Switch value={laEnabled} onChange={onChange} label={label} color="darkorange" ground="theme" />
      <Text aria-hidden style={styles.label}>
        {label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 58, alignItems: 'center', justifyContent: 'center', gap: 2 },
  label: { fontSize: 11, color: '#FFF' },
});
