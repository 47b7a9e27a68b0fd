import { StyleSheet, View } from 'react-native';
import { grey, Progress, radius, space, Text, useTheme } from '../../ui';
import { langPack } from '../texts';

/** Covers the page while a file of the notice is on its way. */
export function DownloadOverlay({ percentage }: { percentage: number }) {
  return (
    <View style={styles.layer}>
      <View style={styles.box}>
        <Text style={styles.text}>{langPack[useTheme().language].downloadProgress}</Text>
        <Progress value={percentage / 100} height={3} style={styles.bar} />
        <Text style={styles.text}>{`${percentage}%`}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: space.xl,
    backgroundColor: 'rgba(0, 0, 0, 0.65)',
  },
  box: {
    width: '100%',
    maxWidth: 400,
    alignItems: 'center',
    gap: space.m,
    padding: space.xl,
    borderRadius: radius.m,
    backgroundColor: 'rgba(30, 30, 36, 0.72)',
  },
  text: { fontSize: 16, color: grey.white },
  bar: { backgroundColor: '#666' },
});
