import type { ReactElement } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { grey, space, Text, useTheme } from '../../ui';
import { type Counts, ratesOf } from '../readLog';
import { readLogTexts } from '../texts';

// The table of who has read and signed: a name, two rates and the counts, in columns that stand as 4 : 2 : 4.

type Cell = string | number | ReactElement | null;

/** The narrowest cell is a tenth of the screen wide: "Unread" must fit into its head, and "100%" below. */
function useFontSizes() {
  const cell = useWindowDimensions().width / 10;
  return { head: Math.min(Math.floor(cell / 3.5), 13), figure: Math.min(Math.floor(cell / 2.9), 15) };
}

const lineOnTheme = 'rgba(255,255,255,0.35)';

interface CellsProps {
  cells: readonly Cell[];
  color: string;
  lineColor: string;
  fontSize: number;
}

const Cells = ({ cells, color, lineColor, fontSize }: CellsProps) => (
  <View style={styles.cells}>
    {cells.map((cell, index) => (
      <View key={index} style={[styles.cell, { borderColor: lineColor }]}>
        {typeof cell === 'object' ? (
          cell
        ) : (
          <Text numberOfLines={1} adjustsFontSizeToFit style={{ color, fontSize }}>
            {cell}
          </Text>
        )}
      </View>
    ))}
  </View>
);

/** For screen readers, to whom a bare row of figures says nothing. */
export const spokenCells = (labels: readonly string[], values: readonly (string | number)[]): string =>
  values.map((value, index) => `${labels[index]} ${value}`).join(', ');

interface TableHeadProps {
  title: string;
  countsTitle: string;
  countLabels: readonly string[];
}

export function TableHead({ title, countsTitle, countLabels }: TableHeadProps) {
  const { themeColor, language } = useTheme();
  const { percentage, signRate, readRate } = readLogTexts[language];
  const look = { color: grey.white, lineColor: lineOnTheme, fontSize: useFontSizes().head };
  const column = (above: string, cells: readonly string[]) => (
    <>
      <Cells {...look} cells={[above]} fontSize={look.fontSize + 1} />
      <View style={styles.divider} />
      <Cells {...look} cells={cells} />
    </>
  );
  return (
    <View testID="table-head" style={[styles.row, { backgroundColor: themeColor }]}>
      <View style={styles.wide}>
        <Text style={styles.title}>{title}</Text>
      </View>
      <View style={styles.narrow}>{column(percentage, [signRate, readRate])}</View>
      <View style={styles.wide}>{column(countsTitle, countLabels)}</View>
    </View>
  );
}

interface TableRowProps {
  number: string;
  name: string;
  rates: readonly Cell[];
  counts: readonly Cell[];
  /** What the cells say. */
  spoken: string;
  highlighted?: boolean;
  /** Absent for a row that leads nowhere. */
  onPress?: (() => void) | undefined;
  /** Under a finger; 1 for no feedback. */
  pressedOpacity: number;
}

export function TableRow(props: TableRowProps) {
  const { number, name, rates, counts, spoken, highlighted = false, onPress, pressedOpacity } = props;
  const { lightTintColor } = useTheme();
  const look = { color: '#000', lineColor: highlighted ? grey.white : '#DDD', fontSize: useFontSizes().figure };
  const text = { color: look.color, fontSize: look.fontSize + 1 };
  return (
    <Pressable
      testID="table-row"
      role={onPress ? 'button' : 'group'}
      aria-label={`${number} ${name}, ${spoken}`}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        styles.underlined,
        { borderColor: look.lineColor, backgroundColor: highlighted ? lightTintColor : grey.white },
        pressed && { opacity: pressedOpacity },
      ]}
    >
      <View style={styles.wide}>
        <View style={styles.name}>
          <Text style={text}>{number}</Text>
          <Text numberOfLines={2} style={[text, styles.shrinks]}>
            {name}
          </Text>
        </View>
      </View>
      <View style={styles.narrow}>
        <Cells {...look} cells={rates} />
      </View>
      <View style={styles.wide}>
        <Cells {...look} cells={counts} />
      </View>
    </Pressable>
  );
}

const unknown = '–';

interface SummaryBarProps {
  /** Null until they are known. */
  totals: Counts | null;
  columns: readonly (keyof Counts)[];
  countLabels: readonly string[];
}

export function SummaryBar({ totals, columns, countLabels }: SummaryBarProps) {
  const { themeColor, language } = useTheme();
  const { summary, signRate, readRate } = readLogTexts[language];
  const look = { color: grey.white, lineColor: lineOnTheme, fontSize: useFontSizes().figure };
  const rates = totals ? ratesOf(totals) : [unknown, unknown];
  const counts = columns.map((column) => totals?.[column] ?? unknown);
  return (
    <View
      testID="table-summary"
      accessible
      role="group"
      aria-label={`${summary}, ${spokenCells([signRate, readRate, ...countLabels], [...rates, ...counts])}`}
      style={[styles.row, { backgroundColor: themeColor }]}
    >
      <View style={styles.wide}>
        <Text style={styles.title}>{summary}</Text>
      </View>
      <View style={styles.narrow}>
        <Cells {...look} cells={rates} />
      </View>
      <View style={styles.wide}>
        <Cells {...look} cells={counts} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 50, flexDirection: 'row' },
  underlined: { borderBottomWidth: 1 },
  wide: { flex: 4, justifyContent: 'center' },
  narrow: { flex: 2 },
  cells: { flex: 1, flexDirection: 'row' },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center', borderLeftWidth: 1 },
  divider: { height: 1, backgroundColor: lineOnTheme },
  title: { fontSize: 14, fontWeight: '700', color: grey.white, textAlign: 'center' },
  name: { flexDirection: 'row', alignItems: 'center', gap: space.xs, paddingLeft: space.s, paddingRight: 2 },
  shrinks: { flexShrink: 1 },
});
