import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { grey, space, Text, useTheme } from '../../../ui';
import { selectionText } from '../selectionText';
import { photoTexts } from '../texts';

const statusHeight = 25;

interface BottomBarProps {
  hidden: boolean;
  /** "3/40" */
  position: string;
  /** How many photos are marked; absent where none can be. */
  count: number | undefined;
  onDeselectAll: () => void;
  stripHeight: number;
  /** The strip. */
  children: ReactNode;
}

/** Lies over the lower edge of the carousel's pages, and slides out of the way. */
export function BottomBar({ hidden, position, count, onDeselectAll, stripHeight, children }: BottomBarProps) {
  const { language } = useTheme();
  const height = statusHeight + stripHeight;
  const sliding = useAnimatedStyle(() => ({ transform: [{ translateY: withTiming(hidden ? height : 0) }] }));
  const markText = [styles.markText, count === 0 && styles.faded];
  return (
    <Animated.View aria-hidden={hidden} style={[styles.bar, { height }, sliding]}>
      <View style={[styles.status, count !== undefined && styles.spread]}>
        {count !== undefined && <Text style={markText}>{selectionText(count, language)}</Text>}
        <Text style={styles.position}>{position}</Text>
        {count !== undefined && (
          <Pressable role="button" hitSlop={{ top: 22, left: space.s, right: space.s }} onPress={onDeselectAll}>
            <Text style={markText}>{photoTexts[language].deselectAll}</Text>
          </Pressable>
        )}
      </View>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: 'rgba(0,0,0,0.85)' },
  status: {
    height: statusHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.xs,
  },
  spread: { justifyContent: 'space-between' },
  markText: { fontSize: 15, color: 'darkorange' },
  faded: { opacity: 0.55 },
  position: { fontSize: 14, color: grey.white },
});
