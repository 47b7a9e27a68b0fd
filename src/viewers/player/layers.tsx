import { Pressable, StyleSheet, View } from 'react-native';
import { Glyph, grey, Ring, Text, useTheme } from '../../ui';
import { langPack } from './texts';

export function DownloadRing({ percentage, screenWidth }: { percentage: number; screenWidth: number }) {
  return (
    <View role="progressbar" aria-valuenow={percentage} style={styles.layer}>
      <Ring
        diameter={Math.trunc(screenWidth / 4.5)}
        thickness={5}
        parts={[{ value: percentage, color: grey.white }]}
        total={100}
        restColor="rgba(255, 255, 255, 0.25)"
      >
        <Text style={styles.percentage}>{`${percentage}%`}</Text>
      </Ring>
    </View>
  );
}

/** The way out in landscape, where there is no header. */
export function CloseButton({ onPress }: { onPress: () => void }) {
  const { close } = langPack[useTheme().language];
  return (
    <Pressable role="button" aria-label={close} hitSlop={8} onPress={onPress} style={styles.close}>
      <Glyph name="close" size={20} color={grey.white} />
    </Pressable>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, ...centred, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  percentage: { fontSize: 16, color: grey.white },
  close: {
    ...centred,
    position: 'absolute',
    top: 15,
    left: 15,
    width: 30,
    height: 30,
    borderRadius: 15,
    borderWidth: 2,
    borderColor: grey.white,
  },
});
