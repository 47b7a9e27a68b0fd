import { StyleSheet } from 'react-native';
import { Progress } from './Progress';
import { ProgressPanel } from './ProgressPanel';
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
    <ProgressPanel
      backdrop="rgba(0, 0, 0, 0.65)"
      title={title ?? downloadProgress}
      bar={<Progress value={percentage / 100} height={3} style={styles.bar} />}
      caption={`${percentage}%`}
      style={styles.box}
    />
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', maxWidth: 400, backgroundColor: 'rgba(30, 30, 36, 0.72)' },
  bar: { backgroundColor: '#666' },
});
