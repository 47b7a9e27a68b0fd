import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { isTabletSize } from '../../../lib/tablet';
import { Portal, ProgressBox, radius, space, Text, useTheme } from '../../../ui';

export const DownloadBox = ({ title, percent }: { title: string; percent: number }) => (
  <ProgressBox title={title} caption={`${percent}%`} value={percent / 100} backdrop="rgba(0,0,0,0.5)" barInset={60} />
);

/** The processing animation: a ring that fills from the bottom. Its line is English in every language. */
export function AIProgress({ count, total }: { count: number; total: number }) {
  const { themeColor } = useTheme();
  const window = useWindowDimensions();
  const diameter = window.width / (isTabletSize(window) ? 6 : 4);
  const percent = total > 0 ? Math.floor((count * 100) / total) : 0;
  return (
    <Portal modal>
      <View role="dialog" aria-modal aria-busy style={styles.layer}>
        <View style={[styles.ring, { width: diameter, height: diameter, borderColor: themeColor }]}>
          <View style={[styles.level, { height: `${percent}%` }]} />
          <Text style={[styles.percent, { color: themeColor }]}>{`${percent}%`}</Text>
        </View>
        <Text style={[styles.line, { color: themeColor }]}>{`AI's processing ${count}/${total}`}</Text>
      </View>
    </Portal>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, ...centred, gap: space.m, backgroundColor: 'rgba(0,0,0,0.75)' },
  ring: { ...centred, overflow: 'hidden', borderWidth: 6, borderRadius: radius.round },
  level: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: 'rgba(181,222,255,0.5)' },
  percent: { fontSize: 20, fontWeight: '700' },
  line: { fontSize: 16, fontWeight: '700' },
});
