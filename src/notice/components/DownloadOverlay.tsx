import { StyleSheet, View } from 'react-native';
import { grey, Progress, space, Text, useTheme } from '../../ui';
import { langPack } from '../texts';

/** Covers the page while a file of the notice is on its way. */
export function DownloadOverlay({ percentage }: { percentage: number }) {
  return (
    <View style={styles.layer}>
      <Text style={styles.text}>{langPack[useTheme().language].downloadProgress}</Text>
      <Progress value={percentage / 100} height={3} style={styles.bar} />
      <Text style={styles.text}>{`${percentage}%`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.xxl,
    backgroundColor: 'rgba(0, 0, 0, 0.65)',
  },
  text: { fontSize: 16, color: grey.white },
  bar: { maxWidth: 400, alignSelf: 'center', width: '100%', backgroundColor: '#666' },
});
