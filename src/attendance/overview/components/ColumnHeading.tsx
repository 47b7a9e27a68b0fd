import { Pressable, StyleSheet, View } from 'react-native';
import { Glyph, grey, Text, useTheme } from '../../../ui';
import { columnStyles, ruleOnTheme, StatusLine } from '../../components/StatusColumns';
import { allStatuses, type AttendanceStatus, type CountView, statuses } from '../../statuses';
import { langPack } from '../texts';

export const labelShare = 4 / (4 + 13.5);

interface ColumnHeadingProps {
  view: CountView;
  onPress: (display: readonly AttendanceStatus[]) => void;
}

export function ColumnHeading({ view, onPress }: ColumnHeadingProps) {
  const { themeColor, language } = useTheme();
  const texts = langPack[language];
  const button = (display: readonly AttendanceStatus[]) =>
    ({
      role: 'button',
      onPress: () => onPress(display),
      hitSlop: { top: 14 },
      style: ({ pressed }: { pressed: boolean }) => [columnStyles.cell, styles.cell, pressed && columnStyles.pressed],
    }) as const;
  return (
    <StatusLine
      labelShare={labelShare}
      label={<Text style={[columnStyles.onTheme, columnStyles.caption]}>{texts.className}</Text>}
      style={[styles.heading, { backgroundColor: themeColor }]}
    >
      <View style={styles.statuses}>
        <View style={[columnStyles.cell, styles.cell]}>
          <Text style={columnStyles.onTheme}>{texts.eachStatusNum}</Text>
        </View>
        <View style={styles.cells}>
          {view.map((column) => (
            <Pressable
              key={column[0]}
              {...button(column)}
              aria-label={column.map((status) => texts[statuses[status].label]).join(', ')}
            >
              {column.map((status) => (
                <Glyph key={status} name={statuses[status].icon} size={16} color={grey.white} />
              ))}
            </Pressable>
          ))}
          <Pressable {...button(allStatuses)}>
            <Text style={[styles.size, { fontSize: language === 'english' ? 8.5 : 11 }]}>{texts.numOfStudent2}</Text>
          </Pressable>
        </View>
      </View>
    </StatusLine>
  );
}

const styles = StyleSheet.create({
  heading: { height: 60, borderTopWidth: 1, borderColor: ruleOnTheme },
  statuses: { flex: 1 },
  cells: { height: 30, flexDirection: 'row', borderTopWidth: 1, borderColor: ruleOnTheme },
  cell: { flexDirection: 'row', borderLeftWidth: 1, borderColor: ruleOnTheme },
  size: { color: grey.white, textAlign: 'center' },
});
