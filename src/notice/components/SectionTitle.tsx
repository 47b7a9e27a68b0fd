import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Glyph, type GlyphName, grey, space, Text, touchSize, typography, useTheme } from '../../ui';

interface SectionTitleProps {
  glyph: GlyphName;
  text: string;
  /** What can be done with the section, at the end of the line. */
  children?: ReactNode;
}

/** Begins a part of the notice. */
export function SectionTitle({ glyph, text, children }: SectionTitleProps) {
  const { darkTintColor } = useTheme();
  return (
    <View style={styles.line}>
      <View style={[styles.badge, { backgroundColor: darkTintColor }]}>
        <Glyph name={glyph} size={16} color={grey.white} />
      </View>
      <Text role="heading" style={styles.text}>
        {text}
      </Text>
      <View style={styles.actions}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    minHeight: touchSize,
    marginTop: space.xs,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: space.s,
    paddingHorizontal: space.s,
  },
  // Where they don't fit beside the title, they move to the next line together.
  actions: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  badge: { width: 28, height: 28, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
  text: { ...typography.heading, flexGrow: 1, color: grey.text },
});
