import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { grey, radius, space } from './scale';
import { Text } from './Text';

interface ProgressPanelProps {
  /** The colour that dims what lies beneath. */
  backdrop: string;
  picture?: ReactNode;
  /** The lines above and below the bar. */
  title: string;
  caption: string;
  bar: ReactNode;
  style: StyleProp<ViewStyle>;
}

/** The dark box of `DownloadOverlay` and `ProgressBox`, in the middle of a layer that takes every touch. */
export function ProgressPanel({ backdrop, picture, title, caption, bar, style }: ProgressPanelProps) {
  return (
    <View style={[styles.layer, { backgroundColor: backdrop }]}>
      <View style={[styles.box, style]}>
        {picture}
        <Text style={styles.text}>{title}</Text>
        {bar}
        <Text style={styles.text}>{caption}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', padding: space.xl },
  box: { alignItems: 'center', gap: space.m, padding: space.xl, borderRadius: radius.m },
  text: { fontSize: 16, color: grey.white, textAlign: 'center' },
});
