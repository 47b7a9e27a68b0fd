import { Pressable, StyleSheet, View } from 'react-native';
import { Glyph, grey, IconButton, LoadFailure, Ring, space, Text, touchSize, useTheme } from '../../ui';
import { buttonTexts } from '../texts';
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

interface FailureLayerProps {
  /** The ways to the other videos, where there are any. */
  onPrevious: false | (() => void);
  onNext: false | (() => void);
  onRetry: () => void;
}

/** Stands in the place of a video that can't be played. */
export function FailureLayer({ onPrevious, onNext, onRetry }: FailureLayerProps) {
  const { previous, next } = buttonTexts[useTheme().language];
  const look = { size: 38, color: grey.white };
  return (
    <View style={styles.failure}>
      <View style={styles.side}>
        {onPrevious && <IconButton name="play-skip-back" label={previous} onPress={onPrevious} {...look} />}
      </View>
      <LoadFailure what="file" dark onRetry={onRetry} />
      <View style={styles.side}>
        {onNext && <IconButton name="play-skip-forward" label={next} onPress={onNext} {...look} />}
      </View>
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
  failure: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.s },
  side: { width: touchSize },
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
