import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { dotColor, monthPage, type DayMarkMap, type DotMode } from './monthRules';

interface MonthPageProps {
  anchor: string;
  /** Months from the anchor's month. */
  offset: number;
  width: number;
  height: number;
  /** The selected day, when it lies in this month. */
  activeDate: string | null;
  marks: DayMarkMap;
  dotMode: DotMode;
  todayColor: string;
  selectedColor: string;
  /** Later days don't react. */
  lastDay: string | null;
  onSelect: (day: string) => void;
}

/** One month of the grid, six weeks high. */
export const MonthPage = memo(function MonthPage(props: MonthPageProps) {
  const { anchor, offset, width, height, activeDate, marks, dotMode, todayColor, selectedColor, lastDay } = props;
  const cell = [styles.cell, { width: Math.floor(width / 7), height: Math.floor(height / 6) }];
  return (
    <View style={[styles.page, { width, height }]}>
      {monthPage(anchor, offset).map((day, index) => {
        if (day === null) return <View key={index} style={cell} />;
        const circle = day === anchor ? todayColor : day === activeDate ? selectedColor : null;
        const mark = marks[day];
        return (
          <Pressable
            key={index}
            role="button"
            aria-label={day}
            aria-selected={day === activeDate}
            disabled={lastDay !== null && day > lastDay}
            onPress={() => props.onSelect(day)}
            style={({ pressed }) => [cell, pressed && styles.pressed]}
          >
            <View style={[styles.circle, circle !== null && { backgroundColor: circle }]}>
              <Text style={[styles.number, index % 7 === 0 && styles.sunday, circle !== null && styles.onCircle]}>
                {Number(day.slice(8))}
              </Text>
              {dotMode !== 'noDot' && (
                <View
                  style={[
                    styles.dot,
                    mark !== undefined && { backgroundColor: circle !== null ? '#FFF' : dotColor(dotMode, mark) },
                  ]}
                />
              )}
            </View>
          </Pressable>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', backgroundColor: '#FFF' },
  cell: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFF' },
  pressed: { opacity: 0.6 },
  circle: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 12, lineHeight: 14, color: '#333' },
  sunday: { color: '#F00' },
  onCircle: { color: '#FFF' },
  dot: { width: 4, height: 4, borderRadius: 2, marginTop: 1 },
});
