import { StyleSheet, View } from 'react-native';
import { grey, Ring, Text } from '../../../ui';
import type { BatchProgress } from '../sendBatch';

/** Covers the screen below its header while a batch is saved. */
export function ProgressOverlay({ downloadRate, studentDone, screenWidth }: BatchProgress & { screenWidth: number }) {
  return (
    <View testID="batchProgress" role="status" aria-modal style={styles.overlay}>
      <Ring
        diameter={screenWidth / 3.5}
        thickness={5}
        parts={[{ value: downloadRate, color: grey.white }]}
        total={100}
        restColor="rgba(255,255,255,0.45)"
      >
        <Text style={styles.rate}>{`${downloadRate}%`}</Text>
        <Text numberOfLines={2} style={styles.pupil}>
          {studentDone}
        </Text>
      </Ring>
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
  rate: { fontSize: 14, color: grey.white },
  pupil: { paddingHorizontal: 6, fontSize: 12, lineHeight: 15, color: 'yellow', textAlign: 'center' },
});
