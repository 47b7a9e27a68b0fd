import { Pressable, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { grey, radius, typography } from './scale';
import { Text } from './Text';
import { useTheme } from './theme';

interface SegmentedControlProps {
  labels: readonly string[];
  selectedIndex: number;
  onSelect: (index: number) => void;
  /** On a bar in the edition's colour the selected tab is white, else it has the edition's colour. */
  ground?: 'white' | 'theme';
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

/** A few choices side by side, of which one always holds. */
export function SegmentedControl(props: SegmentedControlProps) {
  const { labels, selectedIndex, onSelect, ground = 'white', style, labelStyle } = props;
  const { themeColor } = useTheme();
  const [chosen, others] = ground === 'white' ? [themeColor, grey.white] : [grey.white, themeColor];
  return (
    <View role="tablist" style={[styles.control, { borderColor: ground === 'white' ? themeColor : grey.white }, style]}>
      {labels.map((label, index) => {
        const selected = index === selectedIndex;
        return (
          <Pressable
            key={index}
            role="tab"
            aria-label={label}
            aria-selected={selected}
            onPress={() => onSelect(index)}
            hitSlop={{ top: 4, bottom: 4 }}
            style={({ pressed }) => [
              styles.tab,
              { backgroundColor: selected ? chosen : others, borderColor: selected ? others : chosen },
              index > 0 && styles.divided,
              pressed && styles.pressed,
            ]}
          >
            <Text numberOfLines={2} style={[styles.label, { color: selected ? others : chosen }, labelStyle]}>
              {label.replace('(', breakHere)}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/** A number in brackets goes to a second line where the first has no room for it: a space without width allows that. */
const breakHere = '\u200b(';

const styles = StyleSheet.create({
  control: { height: 40, flexDirection: 'row', borderWidth: 1, borderRadius: radius.s, overflow: 'hidden' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 2 },
  divided: { borderLeftWidth: 1 },
  pressed: { opacity: 0.7 },
  label: { ...typography.small, fontWeight: '700', textAlign: 'center' },
});
