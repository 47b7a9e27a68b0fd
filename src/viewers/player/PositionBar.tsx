import { StyleSheet, View } from 'react-native';
import { minutesAndSeconds } from '../../lib/dates';
import { grey, IconButton, Slider, space, Text, useTheme } from '../../ui';
import { buttonTexts } from '../texts';

interface PositionBarProps {
  paused: boolean;
  /** In whole seconds. */
  currentTime: number;
  duration: number;
  onToggle: () => void;
  onDrag: (time: number) => void;
  onRelease: () => void;
}

/** How far a recording has played, and the way to another place in it. */
export function PositionBar(props: PositionBarProps) {
  const { paused, currentTime, duration, onToggle, onDrag, onRelease } = props;
  const texts = buttonTexts[useTheme().language];
  return (
    <View style={styles.bar}>
      <IconButton
        name={paused ? 'play' : 'pause'}
        label={paused ? texts.play : texts.pause}
        size={26}
        color={grey.white}
        onPress={onToggle}
      />
      <Text style={styles.time}>{minutesAndSeconds(currentTime)}</Text>
      <Slider
        label={texts.position}
        value={currentTime}
        maximum={duration}
        onChange={onDrag}
        onRelease={onRelease}
        color={grey.white}
        trackColors={[grey.white, 'rgba(255, 255, 255, 0.35)']}
        style={styles.slider}
      />
      <Text style={styles.time}>{`-${minutesAndSeconds(duration - currentTime)}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.s,
    backgroundColor: 'rgba(0, 0, 0, 0.65)',
  },
  slider: { flex: 1 },
  time: { minWidth: 48, fontSize: 12, textAlign: 'center', fontVariant: ['tabular-nums'], color: grey.white },
});
