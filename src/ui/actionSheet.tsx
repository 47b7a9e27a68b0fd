import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { openQuestion } from './layers';
import { useInsets } from './Portal';
import { grey, radius, space, typography } from './scale';
import { Text } from './Text';
import { useTheme } from './theme';

export interface ActionSheetOptions {
  title?: string;
  options: readonly string[];
  /** The option that changes nothing. It stands apart at the bottom, and a tap outside chooses it. */
  cancelIndex: number;
  onChoose: (index: number) => void;
}

/** A question with one choice of a few, from the bottom edge. Unanswered it ends like its cancelling option. */
export function showActionSheet(options: ActionSheetOptions): void {
  const choose = (index: number) => {
    if (close()) options.onChoose(index);
  };
  const cancel = () => choose(options.cancelIndex);
  const close = openQuestion(
    { place: 'bottom', enter: 'rise', dim: true, onPressOutside: cancel, onBack: cancel },
    <ActionSheet {...options} onChoose={choose} />,
    () => options.onChoose(options.cancelIndex),
  );
}

function ActionSheet({ title, options, cancelIndex, onChoose }: ActionSheetOptions) {
  const { darkTintColor } = useTheme();
  const { height } = useWindowDimensions();
  const insets = useInsets();
  const row = (index: number) => (
    <Pressable
      key={index}
      role="button"
      aria-label={options[index]}
      onPress={() => onChoose(index)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Text style={[styles.option, { color: index === cancelIndex ? grey.soft : darkTintColor }]}>
        {options[index]}
      </Text>
    </Pressable>
  );
  return (
    <View role="dialog" aria-modal aria-label={title} style={[styles.sheet, { paddingBottom: insets.bottom }]}>
      {title ? <Text style={styles.title}>{title}</Text> : null}
      <ScrollView style={{ maxHeight: height * 0.6 }} alwaysBounceVertical={false}>
        {options.map((_, index) => index !== cancelIndex && row(index))}
      </ScrollView>
      <View style={styles.apart}>{row(cancelIndex)}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 560,
    overflow: 'hidden',
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
    backgroundColor: grey.white,
  },
  title: { ...typography.small, padding: space.l, color: grey.soft, textAlign: 'center' },
  row: {
    minHeight: 54,
    paddingVertical: space.m,
    paddingHorizontal: space.xl,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: grey.line,
  },
  pressed: { backgroundColor: grey.fill },
  option: { fontSize: 17, lineHeight: 24, textAlign: 'center' },
  apart: { borderTopWidth: space.s, borderColor: grey.fill },
});
