import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { system } from '../platform/system';
import { countLines } from './textWidth';
import { IconButton } from './IconButton';
import { grey, headerHeight, space, touchSize } from './scale';
import { Text } from './Text';
import { useTheme } from './theme';
import { uiTexts } from './texts';

/** A long title gets smaller letters on a narrow phone, where two lines would not hold it. */
const titleSizes = [17, 15, 13];

export interface CommonHeaderProps {
  title: string;
  /** The edition's colour when absent; black for viewers, white for wizards. */
  backgroundColor?: string;
  /** Colour of the title and the back glyph. */
  tint?: string;
  /** Heavy when absent. */
  titleWeight?: '400';
  /** Stands in place of the title. */
  center?: ReactNode;
  /** Stands in place of the back glyph. */
  left?: ReactNode;
  right?: ReactNode;
  /** The room that `left` and `right` need, where one of them is wider than a glyph. */
  sideWidth?: number;
  /** The room that `right` alone needs: on a narrow phone the title moves left to make it. */
  rightWidth?: number;
  /** Without it (and without `left`) the header has no back glyph. */
  onBack?: () => void;
}

/** The header of nearly every screen. */
export function CommonHeader(props: CommonHeaderProps) {
  const { title, backgroundColor, tint = grey.white, left, right, sideWidth = touchSize, onBack } = props;
  const { themeColor, language } = useTheme();
  const { rightWidth = sideWidth } = props;
  const width = useWindowDimensions().width - sideWidth - rightWidth - 4 * space.xs;
  const fontSize = titleSizes.find((size) => countLines(title, { width, fontSize: size }) <= 2) ?? 12;
  return (
    <View role="banner" style={[styles.header, { backgroundColor: backgroundColor ?? themeColor }]}>
      <View style={[styles.side, { width: sideWidth }]}>
        {left ??
          (onBack && (
            <IconButton name="chevron-back" label={uiTexts[language].back} color={tint} size={26} onPress={onBack} />
          ))}
      </View>
      <View style={[styles.balance, { maxWidth: rightWidth - sideWidth }]} />
      {props.center ?? (
        <Text
          role="heading"
          numberOfLines={2}
          style={[styles.title, { color: tint, fontSize, fontWeight: props.titleWeight ?? '900' }]}
        >
          {title}
        </Text>
      )}
      <View style={[styles.side, styles.right, { width: rightWidth }]}>{right}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: headerHeight(system.os), flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.xs },
  // Not a `flexBasis`, which phones compute once for a mounted view: a header's buttons change.
  side: { flexGrow: 1, flexDirection: 'row', alignItems: 'center' },
  // Keeps the title in the middle beside a wider right side: it takes the free space first, up to the difference.
  balance: { flexGrow: 1e6 },
  right: { justifyContent: 'flex-end' },
  title: { lineHeight: 20, paddingHorizontal: space.xs, textAlign: 'center', flexShrink: 1 },
});
