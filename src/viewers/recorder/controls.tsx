import { Pressable, StyleSheet, View } from 'react-native';
import { grey, IconButton, Slider, space, Text, useTheme } from '../../ui';
import { buttonTexts } from '../texts';
import { langPack } from './texts';
import { clockText } from './voiceRecords';

const red = '#d62424';

export function RecordButton(props: { recording: boolean; seconds: number; onPress: () => void }) {
  const texts = langPack[useTheme().language];
  return (
    <View style={styles.area}>
      <Text role="timer" style={styles.time}>
        {clockText(props.seconds)}
      </Text>
      <Pressable role="button" onPress={props.onPress} style={[styles.button, props.recording && styles.recording]}>
        <Text style={styles.label}>{props.recording ? texts.stop : texts.start}</Text>
      </Pressable>
    </View>
  );
}

interface PlaybackProps {
  paused: boolean;
  /** In seconds. */
  duration: number;
  progress: number;
  /** It stands below the record button. */
  ruled: boolean;
  onToggle: () => void;
  onDrag: (position: number) => void;
  onRelease: (position: number) => void;
}

export function Playback({ paused, duration, progress, ruled, onToggle, onDrag, onRelease }: PlaybackProps) {
  const texts = buttonTexts[useTheme().language];
  return (
    <View style={[styles.area, ruled && styles.ruled]}>
      <IconButton
        name={paused ? 'play-circle' : 'pause-circle'}
        label={paused ? texts.play : texts.pause}
        size={60}
        color={paused ? 'darkgreen' : 'darkorange'}
        onPress={onToggle}
      />
      <Slider
        label={texts.position}
        value={progress}
        maximum={duration}
        onChange={(position) => onDrag(Math.trunc(position))}
        onRelease={(position) => onRelease(Math.trunc(position))}
        color="#eb3434"
        trackColors={['#34cfeb', '#CCC']}
        style={styles.slider}
      />
      <Text style={styles.time}>{clockText(Math.max(duration - progress, 0))}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: space.s },
  ruled: { borderTopWidth: 1, borderColor: '#DDD' },
  time: { fontSize: 24, lineHeight: 32, fontVariant: ['tabular-nums'] },
  button: {
    width: 52,
    height: 52,
    marginTop: space.m,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 26,
    borderWidth: 4,
    borderColor: red,
    backgroundColor: red,
  },
  recording: { borderWidth: 3, backgroundColor: '#f28d8d' },
  label: { fontSize: 12, fontWeight: '700', color: grey.white },
  slider: { alignSelf: 'stretch', marginHorizontal: 10 },
});
