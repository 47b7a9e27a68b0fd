import { StyleSheet, View } from 'react-native';
import { Progress } from './Progress';
import { grey, radius, space } from './scale';
import { Text } from './Text';
import { uiTexts } from './texts';
import { useTheme } from './theme';

interface DownloadOverlayProps {
  /** A whole number from 0 to 100. */
  percentage: number;
  /** In place of "Download Progress". */
  title?: string;
}

/** Covers the screen below its header while a file is on its way. */
export function DownloadOverlay({ percentage, title }: DownloadOverlayProps) {
  const { downloadProgress } = uiTexts[useTheme().language];
  return (
    <View style={styles.layer}>
      <View style={styles.box}>
        <Text style={styles.text}>{title ?? downloadProgress}</Text>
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
