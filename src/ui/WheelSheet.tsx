import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useInsets } from './Portal';
import { shadow, space, touchSize } from './scale';
import { Text } from './Text';
import { TextButton } from './TextButton';
import { WheelBand, wheelHeight } from './WheelColumn';

export interface WheelColors {
  bar: string;
  wheel: string;
  text: string;
  title: string;
  confirm: string;
  cancel: string;
}

interface WheelSheetProps {
  title: string;
  confirm: string;
  cancel: string;
  colors: WheelColors;
  onConfirm: () => void;
  onCancel: () => void;
  /** The wheels, side by side. */
  children: ReactNode;
}

/** What the pickers with wheels share: the bar with cancel and confirm above the wheels. */
export function WheelSheet({ title, confirm, cancel, colors, onConfirm, onCancel, children }: WheelSheetProps) {
  const { bottom } = useInsets();
  return (
    <View
      role="dialog"
      aria-label={title || undefined}
      style={[styles.sheet, { backgroundColor: colors.wheel, paddingBottom: bottom }]}
    >
      <View style={[styles.bar, { backgroundColor: colors.bar }]}>
        <TextButton label={cancel} color={colors.cancel} onPress={onCancel} />
        <Text numberOfLines={1} style={[styles.title, { color: colors.title }]}>
          {title}
        </Text>
        <TextButton label={confirm} color={colors.confirm} onPress={onConfirm} />
      </View>
      <View style={styles.wheels}>
        {children}
        <WheelBand color={colors.text} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { width: '100%', ...shadow.floating },
  bar: { minHeight: touchSize, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 16, textAlign: 'center' },
  wheels: { height: wheelHeight, flexDirection: 'row', paddingHorizontal: space.m },
});
