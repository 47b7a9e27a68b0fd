import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { grey, Text, touchSize, useTheme } from '../../ui';
import type { Tab } from '../list';
import { sharedTexts } from '../texts';

interface StateTabsProps {
  tabs: readonly Tab[];
  selected: Tab;
  counter: Record<Tab, number> | undefined;
  /** The counts stand below the labels. */
  stacked?: boolean;
  onChoose: (tab: Tab) => void;
}

export const StateTabs = memo(function StateTabs({ tabs, selected, counter, stacked, onChoose }: StateTabsProps) {
  const { language, darkTintColor, lightTintColor } = useTheme();
  return (
    <View role="tablist" style={styles.row}>
      {tabs.map((tab) => (
        <Pressable
          key={tab}
          role="tab"
          aria-selected={tab === selected}
          onPress={() => onChoose(tab)}
          style={[styles.tab, { backgroundColor: tab === selected ? darkTintColor : lightTintColor }]}
        >
          <Text style={[styles.label, tab === selected && styles.selected]}>
            {sharedTexts[language][tab] + (counter ? `${stacked ? '\n' : ''}(${counter[tab]})` : '')}
          </Text>
        </Pressable>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tab: { flex: 1, minHeight: touchSize, justifyContent: 'center' },
  label: { fontSize: 14, lineHeight: 18, textAlign: 'center', color: grey.text },
  selected: { fontWeight: 'bold', color: grey.white },
});
