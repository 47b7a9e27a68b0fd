import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewProps } from 'react-native';
import { grey, IconButton, space, Text, touchSize, typography, useTheme } from '../../ui';
import { countLines } from '../../ui/textWidth';
import { commonTexts } from '../texts';

/** The margin of the white pages. */
export const pageMargin = 15;

interface TopBarProps extends Pick<ViewProps, 'onLayout' | 'style'> {
  title: string;
  /** On a narrow phone the letters shrink until the title fits its row. */
  fontSize?: number;
  height?: number;
  centred?: boolean;
  left?: ReactNode;
  /** A grey line below the title. */
  hint?: string;
  onClose?: () => void;
}

/** The head of the white pages, which have no header of the navigator's. */
export function TopBar(props: TopBarProps) {
  const { title, fontSize: largest = 20, height = 56, centred = false, left, hint, onClose, onLayout, style } = props;
  const { themeColor, language } = useTheme();
  const width = useWindowDimensions().width - 2 * pageMargin - (onClose ? touchSize : 0);
  const fits = (size: number) => countLines(title, { width, fontSize: size }) * size * 1.2 <= height - space.m;
  const fontSize = [largest, 26, 24, 22, 20, 18].find((size) => size <= largest && fits(size)) ?? 16;
  return (
    <View onLayout={onLayout} style={[styles.bar, style]}>
      <View style={[styles.row, { minHeight: height }]}>
        {left}
        <Text
          role="heading"
          style={[styles.title, { color: themeColor, fontSize, lineHeight: fontSize * 1.2 }, centred && styles.centred]}
        >
          {title}
        </Text>
        {onClose && (
          <View style={styles.close}>
            <IconButton name="close" label={commonTexts[language].close} size={28} onPress={onClose} />
          </View>
        )}
      </View>
      {hint !== undefined && <Text style={styles.hint}>{hint}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: pageMargin, borderBottomWidth: 1, borderColor: grey.line, backgroundColor: grey.white },
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, paddingVertical: space.s, fontWeight: '700' },
  centred: { textAlign: 'center' },
  close: { marginRight: -10 },
  hint: { ...typography.small, paddingBottom: 10, color: grey.soft },
});
