import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { grey, space, Text, touchSize } from '../../ui';

interface EntryProps {
  label: string;
  tablet: boolean;
  /** The entry chosen last. */
  selected?: boolean;
  /** Without it the entry only informs. */
  onPress?: () => void;
  /** Stands at the right end. */
  children?: ReactNode;
}

/** One line of the drawer. */
export function Entry({ label, tablet, selected = false, onPress, children }: EntryProps) {
  const text = <Text style={[styles.label, { fontSize: tablet ? 18 : 16 }]}>{label}</Text>;
  const look = [styles.entry, selected && styles.selected];
  if (!onPress) {
    return (
      <View style={look}>
        {text}
        {children}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {text}
    </Pressable>
  );
}

export const Heading = ({ text, tablet }: { text: string; tablet: boolean }) => (
  <View style={styles.heading}>
    <Text role="heading" style={[styles.headingText, { fontSize: tablet ? 15 : 13 }]}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  entry: {
    minHeight: touchSize + space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: space.l,
    paddingRight: space.s,
    paddingVertical: space.s,
    backgroundColor: grey.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: grey.line,
  },
  selected: { backgroundColor: 'lightgray' },
  pressed: { backgroundColor: grey.fill },
  label: { flexShrink: 1, color: grey.text },
  heading: { paddingHorizontal: space.l, paddingTop: space.l, paddingBottom: space.s, backgroundColor: grey.fill },
  headingText: { color: grey.soft, fontWeight: '700' },
});
