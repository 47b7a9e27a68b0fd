import { StyleSheet, View } from 'react-native';
import type { RootState } from '../../shell';

/** Soft hills in the edition's tint along the lower edge, behind a form. */
export function Hills({ root }: { root: Pick<RootState, 'extraLightTintColor' | 'screenWidth'> }) {
  const size = root.screenWidth * 2;
  const hill = { width: size, height: size, borderRadius: size / 2, backgroundColor: root.extraLightTintColor };
  return (
    <View style={styles.ground} aria-hidden>
      <View style={[styles.hill, styles.far, hill, { left: -size * 0.38 }]} />
      <View style={[styles.hill, hill, { right: -size * 0.34 }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, top: 'auto', height: 96, overflow: 'hidden', pointerEvents: 'none' },
  hill: { position: 'absolute', top: 36 },
  far: { top: 8, opacity: 0.5 },
});
