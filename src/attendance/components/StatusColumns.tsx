import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { _needExtraBottomBar, grey, Text, useTheme } from '../../ui';
import { staffTexts } from '../staffTexts';
import { type CountView, statuses, type Totals } from '../statuses';

interface StatusLineProps {
  /** The part of the width, from 0 to 1, that lies before the status cells. */
  labelShare: number;
  label: ReactNode;
  /** Each with `columnStyles.cell`. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A label and equal cells. Headings, rows and totals are all made of it, so their columns line up. */
export const StatusLine = ({ labelShare, label, children, style }: StatusLineProps) => (
  <View style={[styles.line, style]}>
    <View style={[styles.label, { width: `${labelShare * 100}%` }]}>{label}</View>
    {children}
  </View>
);

interface TotalsLineProps {
  labelShare: number;
  view: CountView;
  totals: Totals;
  /** Of all pupils, for a last cell. */
  total?: number;
  fontSize: number;
}

export function TotalsLine({ labelShare, view, totals, total, fontSize }: TotalsLineProps) {
  const { themeColor, language } = useTheme();
  const texts = staffTexts[language];
  const cell = (name: string, count: number) => (
    <View key={name} testID="total" accessible aria-label={`${name} ${count}`} style={columnStyles.cell}>
      <Text style={[columnStyles.onTheme, { fontSize }]}>{count}</Text>
    </View>
  );
  return (
    <StatusLine
      labelShare={labelShare}
      label={<Text style={[columnStyles.onTheme, columnStyles.caption]}>{texts.total}</Text>}
      style={[styles.totals, { backgroundColor: themeColor }]}
    >
      {view.map(([status]) => cell(texts[statuses[status].label], totals[statuses[status].total]))}
      {total !== undefined && cell(texts.total, total)}
    </StatusLine>
  );
}

/** Names the grade or the class whose rows follow. */
export function GroupBar({ title }: { title: string }) {
  const { themeColor } = useTheme();
  return (
    <View style={[styles.groupBar, { backgroundColor: themeColor }]}>
      <Text role="heading" numberOfLines={1} style={styles.groupTitle}>
        {title}
      </Text>
    </View>
  );
}

/** Keeps the totals clear of the home indicator. */
export function BottomStrip() {
  const { themeColor } = useTheme();
  return _needExtraBottomBar() && <View testID="bottomStrip" style={[styles.strip, { backgroundColor: themeColor }]} />;
}

const indent = 6;

/** Of the thin lines between the parts that stand on the edition's colour. */
export const ruleOnTheme = 'rgba(255,255,255,0.35)';

export const columnStyles = StyleSheet.create({
  cell: { flex: 1, minWidth: 0, alignItems: 'center', justifyContent: 'center' },
  caption: { paddingLeft: indent, paddingRight: 2 },
  onTheme: { fontSize: 12, color: grey.white },
  pressed: { opacity: 0.6 },
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  label: { justifyContent: 'center' },
  totals: { height: 50 },
  groupBar: {
    height: 30,
    paddingHorizontal: indent,
    justifyContent: 'center',
    borderTopWidth: 1,
    borderColor: ruleOnTheme,
  },
  groupTitle: { fontSize: 14, color: grey.white },
  strip: { height: 20 },
});
