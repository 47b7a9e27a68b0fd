import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { grey, space, useTheme } from '../../ui';

const arrow = { width: 58, height: 12, path: 'M0 0H52L58 6L52 12H0L6 6Z' };

/** One arrow for each stage of a wizard; `current` counts from 1. The gaps shrink on a narrow phone. */
export function StepBar({ stages, current }: { stages: 3 | 4; current: number }) {
  const { themeColor } = useTheme();
  return (
    <View testID="step-bar" aria-hidden style={[styles.bar, { maxWidth: (2 * stages - 1) * arrow.width }]}>
      {Array.from({ length: stages }, (_, index) => (
        <Svg key={index} width={arrow.width} height={arrow.height}>
          <Path d={arrow.path} fill={index + 1 === current ? themeColor : grey.line} />
        </Svg>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    width: '100%',
    alignSelf: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginBottom: space.s,
  },
});
