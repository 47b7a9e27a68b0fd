import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { MonthGrid, titleHeight, type MonthGridProps } from './MonthGrid';
import { grey } from './scale';
import { useTheme } from './theme';

export interface CalendarBoxProps extends Omit<
  MonthGridProps,
  'language' | 'height' | 'tintColor' | 'fontColor' | 'daysHidden'
> {
  /** The grid takes a third of it, as it was at the first render. */
  screenHeight: number;
  /**
   * Folds to nothing and starts as `displayCalendar` says. Otherwise the month's title bar stays in sight, and a box
   * that is to be folded starts open and folds at once, which shows what is behind the bar.
   */
  closesFully?: boolean;
  /** The box has finished opening or folding. */
  onToggled?: (displayCalendar: boolean) => void;
}

const foldTime = 350;

/** The month grid above a list, in a box that opens and folds as `displayCalendar` changes. */
export function CalendarBox({ screenHeight, closesFully = false, onToggled, ...grid }: CalendarBoxProps) {
  const { language, darkTintColor } = useTheme();
  const isOpen = grid.displayCalendar !== false;
  const [staticCalendarHeight] = useState(Math.trunc(screenHeight / 3));
  const heightOf = (open: boolean) => (open ? staticCalendarHeight : closesFully ? 0 : titleHeight);
  const startsOpen = isOpen || !closesFully;
  const [dynamicCalendarHeight] = useState(() => new Animated.Value(heightOf(startsOpen)));
  const target = useRef(startsOpen);

  const tellToggled = useEffectEvent((open: boolean) => onToggled?.(open));
  const _toggleCalendar = useEffectEvent((open: boolean) => {
    if (target.current === open) return;
    target.current = open;
    const timing = { toValue: heightOf(open), duration: foldTime, useNativeDriver: false };
    Animated.timing(dynamicCalendarHeight, timing).start(({ finished }) => finished && tellToggled(open));
  });
  useEffect(() => _toggleCalendar(isOpen), [isOpen]);
  useEffect(() => () => dynamicCalendarHeight.stopAnimation(), [dynamicCalendarHeight]);

  return (
    <Animated.View
      testID="calendarBox"
      aria-hidden={closesFully && !isOpen}
      style={[styles.box, { height: dynamicCalendarHeight }]}
    >
      <MonthGrid
        {...grid}
        language={language}
        height={staticCalendarHeight}
        tintColor={darkTintColor}
        fontColor={grey.white}
        displayCalendar={isOpen}
        daysHidden={!isOpen}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden', backgroundColor: grey.white } });
