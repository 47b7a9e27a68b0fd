import { Pressable, StyleSheet } from 'react-native';
import { Glyph, type GlyphName } from './Glyph';
import { grey, touchSize } from './scale';
import { uiTexts } from './texts';
import { useTheme } from './theme';

interface HeaderToggleProps {
  name: GlyphName;
  /** What it opens and folds, for screen readers. */
  label: string;
  open: boolean;
  onPress: () => void;
}

/** A glyph in the header that opens and folds a part of the screen; its arrow points the way a tap will move it. */
export function HeaderToggle({ name, label, open, onPress }: HeaderToggleProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-expanded={open}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Glyph name={name} size={22} color={grey.white} />
      <Glyph name={open ? 'caret-up' : 'caret-down'} size={12} color={grey.white} />
    </Pressable>
  );
}

/** The header's button for a `CalendarBox`. */
export function CalendarToggle(props: { displayCalendar: boolean | undefined; onPress: () => void }) {
  const { calendar } = uiTexts[useTheme().language];
  const open = props.displayCalendar !== false;
  return <HeaderToggle name="calendar-outline" label={calendar} open={open} onPress={props.onPress} />;
}

const styles = StyleSheet.create({
  button: { width: touchSize, height: touchSize, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.45 },
});
