import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { minutesAndSeconds } from '../../../lib/dates';
import { grey, IconButton, Slider, SoundPlayer, type SoundPlayerHandle, Text, useTheme } from '../../../ui';
import { labels } from '../../texts/labels';

/** Plays a voice message, remote or local, for as long as it is mounted. */
export function GroupChatVoicePlayer({ url }: { url: string }) {
  const { themeColor, language } = useTheme();
  const [paused, setPaused] = useState(true);
  const [duration, setDuration] = useState(0);
  const [progress, setProgress] = useState(0);
  const [dragged, setDragged] = useState<number | null>(null);
  const player = useRef<SoundPlayerHandle>(null);
  const position = dragged ?? progress;

  const seek = (to: number) => {
    player.current?.seek(to);
    setProgress(to);
    setDragged(null);
  };
  const pause = () => setPaused(true);
  const rewind = () => {
    seek(0);
    pause();
  };
  return (
    <View style={styles.row}>
      <SoundPlayer
        ref={player}
        source={url}
        paused={paused}
        onLoad={(length) => setDuration(Math.max(length, 0))}
        onProgress={setProgress}
        onEnd={rewind}
        onError={pause}
        onInterrupted={pause}
      />
      <IconButton
        name={paused ? 'play' : 'pause'}
        label={labels[language][paused ? 'play' : 'pause']}
        size={20}
        color={themeColor}
        onPress={() => setPaused(!paused)}
      />
      <Slider
        value={position}
        maximum={duration}
        step={0.01}
        label={labels[language].position}
        trackColors={['#999', '#666']}
        onChange={setDragged}
        onRelease={seek}
        style={styles.slider}
      />
      <Text style={[styles.time, { color: themeColor }]}>
        {minutesAndSeconds(Math.floor(Math.max(duration - position, 0)) % 3600)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 42, flexDirection: 'row', alignItems: 'center', borderRadius: 8, backgroundColor: grey.white },
  slider: { flex: 1, marginLeft: -5 },
  time: { paddingHorizontal: 5, fontSize: 12, fontVariant: ['tabular-nums'] },
});
