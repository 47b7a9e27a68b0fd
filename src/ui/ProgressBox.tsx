import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { isTabletSize } from '../lib/tablet';
import { Portal } from './Portal';
import { Progress } from './Progress';
import { ProgressPanel } from './ProgressPanel';
import { RemoteImage } from './RemoteImage';
import { grey } from './scale';

interface ProgressBoxProps {
  /** The photo that is being worked on, local or remote; empty while it isn't known. Without it the box shows none. */
  picture?: string;
  /** The lines above and below the bar. */
  title: string;
  caption: string;
  /** How much is done, from 0 to 1. */
  value: number;
  /** The colour that dims the window. */
  backdrop?: string;
  barColor?: string;
  /** How far the bar keeps from the window's sides, where the box doesn't follow the window's kind. */
  barInset?: number;
}

const padding = 15;

const stay = () => undefined;

/** Covers the whole window, header included, for as long as it is rendered. Neither a tap nor the back key closes it. */
export function ProgressBox(props: ProgressBoxProps) {
  const { picture, title, caption, value, backdrop = 'rgba(0,0,0,0.55)', barColor = grey.white, barInset } = props;
  const window = useWindowDimensions();
  const isTablet = isTabletSize(window);
  const side = Math.floor(window.width / (isTablet ? 8 : 4));
  const width = barInset ? window.width - 2 * (barInset - padding) : window.width * (isTablet ? 0.5 : 0.8);
  return (
    <Portal modal onBack={stay}>
      <View role="dialog" aria-modal aria-busy aria-label={title} testID="progress-box" style={StyleSheet.absoluteFill}>
        <ProgressPanel
          backdrop={backdrop}
          picture={
            picture !== undefined && (
              <RemoteImage uri={picture} style={[styles.picture, { width: side, height: side }]} />
            )
          }
          title={title}
          bar={<Progress value={value} height={2} color={barColor} style={styles.bar} />}
          caption={caption}
          style={[styles.box, { width }]}
        />
      </View>
    </Portal>
  );
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: padding, borderRadius: 8, backgroundColor: 'rgba(15,15,15,0.8)' },
  picture: { borderWidth: 1, borderColor: grey.white },
  bar: { backgroundColor: '#999' },
});
