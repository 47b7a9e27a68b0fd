/*
 * Puts a segmented control on a bar in the theme's colour. The choice is held by the owner, which
 * passes it in as a position and gets a label back.
 */
import { StyleSheet, View } from 'react-native';
import { system } from '../../platform/system';
import { SegmentedControl, space, useTheme } from '../../ui';

interface StatusTabsProps {
  labels: string[];
  selected: number;
  /**
   * The label may carry a count: tabOfLabel cuts "Unsigned(3)" at the bracket and finds the tab by
   * "Unsigned".
   */
  onSelect: (label: string) => void;
}

/** All notices, or those that stand in one way, with their numbers. */
export function StatusTabs({ labels, selected, onSelect }: StatusTabsProps) {
  const { themeColor } = useTheme();
  return (
    <View style={[styles.bar, { backgroundColor: themeColor }]}>
      <SegmentedControl
        ground="theme"
        labels={labels}
        selectedIndex={selected}
        onSelect={(index) => onSelect(labels[index]!)}
        labelStyle={styles.label}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 50, justifyContent: 'center', paddingHorizontal: space.s },
  label: { fontSize: system.os === 'ios' ? 11 : 10, lineHeight: 15 },
});
