import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { system } from '../platform/system';
import { IconButton } from './IconButton';
import { grey, space, touchSize } from './scale';
import { Text } from './Text';
import { useTheme } from './theme';
import { uiTexts } from './texts';

export const headerHeight = system.os === 'ios' ? 44 : 56;

export interface CommonHeaderProps {
  title: string;
  /** The edition's colour when absent; black for viewers, white for wizards. */
  backgroundColor?: string;
  /** Colour of the title and the back glyph. */
  tint?: string;
  /** Stands in place of the back glyph. */
  left?: ReactNode;
  right?: ReactNode;
  /** Without it (and without `left`) the header has no back glyph. */
  onBack?: () => void;
}

/** The header of nearly every screen. */
export function CommonHeader({ title, backgroundColor, tint = grey.white, left, right, onBack }: CommonHeaderProps) {
  const { themeColor, language } = useTheme();
  return (
    <View role="banner" style={[styles.header, { backgroundColor: backgroundColor ?? themeColor }]}>
      <View style={styles.side}>
        {left ??
          (onBack && (
            <IconButton name="chevron-back" label={uiTexts[language].back} color={tint} size={26} onPress={onBack} />
          ))}
      </View>
      <Text role="heading" numberOfLines={1} style={[styles.title, { color: tint }]}>
        {title}
      </Text>
      <View style={[styles.side, styles.right]}>{right}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: headerHeight, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.xs },
  // Equal shares at both sides keep the title in the middle, whatever stands beside it.
  side: { flexGrow: 1, flexBasis: 0, minWidth: touchSize, flexDirection: 'row', alignItems: 'center' },
  right: { justifyContent: 'flex-end' },
  title: { fontSize: 17, fontWeight: '900', textAlign: 'center', flexShrink: 1 },
});
