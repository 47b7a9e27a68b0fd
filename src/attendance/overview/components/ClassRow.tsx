import { memo } from 'react';
import { type Animated, Pressable, StyleSheet, View } from 'react-native';
import { grey, Text, useTheme } from '../../../ui';
import { columnStyles, GroupBar, StatusLine } from '../../components/StatusColumns';
import { allStatuses, type AttendanceStatus, type Column, type CountView, statuses } from '../../statuses';
import type { ListedClass } from '../countClasses';
import { langPack } from '../texts';
import { labelShare } from './ColumnHeading';
import { Shares } from './Shares';

export interface ClassTaps {
  open: (row: ListedClass, display: readonly AttendanceStatus[]) => void;
  askToOpen: (row: ListedClass, column: Column) => void;
}

interface ClassRowProps {
  row: ListedClass;
  /** From 1. */
  position: number;
  view: CountView;
  showsChart: boolean;
  chartHeight: Animated.Value;
  diameter: number;
  taps: ClassTaps;
}

export const ClassRow = memo(function ClassRow(props: ClassRowProps) {
  const { row, position, view, showsChart, chartHeight, diameter, taps } = props;
  const askToOpen = (column: Column) => taps.askToOpen(row, column);
  const openAll = () => taps.open(row, allStatuses);
  const nameStyle = [styles.name, !row.complete && styles.unset];

  return (
    <View testID="class" style={styles.row}>
      {row.opensGrade && <GroupBar title={row.gradeName} />}
      <StatusLine
        labelShare={labelShare}
        style={styles.counts}
        label={
          <Pressable role="button" onPress={openAll} style={[styles.nameCell, columnStyles.caption]}>
            <Text style={nameStyle}>{`${position}.`}</Text>
            <Text numberOfLines={2} style={[nameStyle, styles.shrinks]}>
              {row.class_name}
            </Text>
          </Pressable>
        }
      >
        {view.map((column) => (
          <Count key={column[0]} column={column} count={row.counts[statuses[column[0]].total]} onPress={askToOpen} />
        ))}
        <Pressable role="button" onPress={openAll} style={[columnStyles.cell, styles.ruled]}>
          <Text style={styles.total}>{row.total}</Text>
        </Pressable>
      </StatusLine>
      <Shares
        view={view}
        counts={row.counts}
        total={row.total}
        open={showsChart}
        height={chartHeight}
        diameter={diameter}
        onFollowUp={() => taps.open(row, ['no_roll_call'])}
      />
    </View>
  );
});

interface CountProps {
  column: Column;
  count: number;
  onPress: (column: Column) => void;
}

const Count = memo(function Count({ column, count, onPress }: CountProps) {
  const [status] = column;
  const label = langPack[useTheme().language][statuses[status].label];
  return (
    <Pressable
      role="button"
      aria-label={`${label} ${count}`}
      onPress={() => onPress(column)}
      style={({ pressed }) => [columnStyles.cell, styles.ruled, pressed && styles.pressed]}
    >
      <Text style={[styles.count, status === 'no_roll_call' && styles.unset]}>{count > 0 ? count : ''}</Text>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: { borderBottomWidth: 1, borderColor: '#DDD' },
  counts: { height: 50 },
  nameCell: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 2 },
  name: { fontSize: 12, lineHeight: 15, color: '#000' },
  shrinks: { flexShrink: 1 },
  ruled: { borderLeftWidth: 1, borderColor: grey.fill },
  pressed: { backgroundColor: grey.fill },
  count: { fontSize: 13, color: 'blue' },
  total: { fontSize: 13, color: '#000' },
  unset: { color: '#b50c0c' },
});
