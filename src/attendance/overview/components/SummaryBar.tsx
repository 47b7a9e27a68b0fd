import { Pressable, StyleSheet } from 'react-native';
import { Glyph, grey, useTheme } from '../../../ui';
import { ruleOnTheme } from '../../components/StatusColumns';
import { langPack } from '../texts';

/** The handle above the totals that opens their percentages and donut. */
export function SummaryBar({ open, onPress }: { open: boolean; onPress: () => void }) {
  const { summary } = langPack[useTheme().language];
  return (
    <Pressable
      role="button"
      aria-label={summary}
      aria-expanded={open}
      onPress={onPress}
      hitSlop={{ bottom: 29 }}
      style={styles.bar}
    >
      <Glyph name={open ? 'caret-down' : 'caret-up'} size={12} color={grey.white} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // Above the totals, so that a tap which just misses the thin bar still reaches it.
  bar: {
    zIndex: 1,
    height: 15,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderColor: ruleOnTheme,
  },
});
