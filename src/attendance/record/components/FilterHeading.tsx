import { Pressable, StyleSheet, View } from 'react-native';
import { Glyph, grey, Text, useTheme } from '../../../ui';
import { columnStyles, ruleOnTheme, StatusLine } from '../../components/StatusColumns';
import { allStatuses, type AttendanceStatus, statuses } from '../../statuses';
import { langPack } from '../texts';

/** Name, phone and statuses stand as 4 to 2.2 to 9. */
export const labelShare = 6.2 / (6.2 + 9);

export const labelStyles = StyleSheet.create({
  both: { flex: 1, flexDirection: 'row' },
  name: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingRight: 3 },
  phone: { width: `${(2.2 / 6.2) * 100}%`, alignItems: 'center', justifyContent: 'center' },
});

interface FilterHeadingProps {
  display: readonly AttendanceStatus[];
  onToggle: (status: AttendanceStatus) => void;
  onShowAll: () => void;
  onHideAll: () => void;
}

/** The column heading, whose status icons choose the listed pupils. */
export function FilterHeading({ display, onToggle, onShowAll, onHideAll }: FilterHeadingProps) {
  const { themeColor, language } = useTheme();
  const texts = langPack[language];
  const showsAll = display.length >= allStatuses.length;
  const label = (
    <View style={labelStyles.both}>
      <View style={labelStyles.name}>
        <Text style={[columnStyles.onTheme, columnStyles.caption]}>{texts.className}</Text>
      </View>
      <View style={labelStyles.phone}>
        <Text style={columnStyles.onTheme}>{texts.phoneNumber}</Text>
      </View>
    </View>
  );
  return (
    <StatusLine labelShare={labelShare} label={label} style={[styles.heading, { backgroundColor: themeColor }]}>
      <View style={styles.statuses}>
        <Pressable
          role="button"
          onPress={showsAll ? onHideAll : onShowAll}
          style={({ pressed }) => [columnStyles.cell, styles.ruled, pressed && columnStyles.pressed]}
        >
          <Text style={columnStyles.onTheme}>{showsAll ? texts.hideAllStatuses : texts.displayAllStatuses}</Text>
        </Pressable>
        <View style={styles.filters}>
          {allStatuses.map((status) => {
            const shown = display.includes(status);
            return (
              <Pressable
                key={status}
                role="checkbox"
                aria-label={texts[statuses[status].label]}
                aria-checked={shown}
                onPress={() => onToggle(status)}
                style={({ pressed }) => [
                  columnStyles.cell,
                  styles.ruled,
                  !shown && styles.off,
                  pressed && columnStyles.pressed,
                ]}
              >
                <Glyph name={statuses[status].icon} size={16} color={grey.white} />
              </Pressable>
            );
          })}
        </View>
      </View>
    </StatusLine>
  );
}

const styles = StyleSheet.create({
  heading: { height: 60, borderTopWidth: 1, borderColor: ruleOnTheme },
  statuses: { flex: 1 },
  filters: { height: 30, flexDirection: 'row', borderTopWidth: 1, borderColor: ruleOnTheme },
  ruled: { borderLeftWidth: 1, borderColor: ruleOnTheme },
  off: { backgroundColor: '#999' },
});
