import { useVideoPlayer, VideoView as NativeView } from 'expo-video';
import { useEffect, useImperativeHandle, useRef, useState, useSyncExternalStore } from 'react';
import { Platform } from 'react-native';
import { appLifeCycle } from '../appState';
import { allowsRecording, onAudioModeChange } from '../sound/audioMode';
import type { VideoViewProps } from './types';

export type * from './types';

/** How often a source that fails is loaded again. */
const retries = 3;

/** In seconds. The library has one target for the least and the most, and one threshold for a start and after a stall. */
const bufferOptions = { preferredForwardBufferDuration: 30, minBufferForPlayback: 2.5 };

/** On iOS each new view turns the audio session to playback, which ends a recording: a tile waits for its end. */
export function VideoView(props: VideoViewProps) {
  const isRecording = useSyncExternalStore(onAudioModeChange, allowsRecording);
  const [waits, setWaits] = useState(Platform.OS === 'ios' && props.inline && isRecording);
  if (waits && !isRecording) setWaits(false);
  return waits ? null : <Player {...props} />;
}

function Player(props: VideoViewProps) {
  const { ref, source, paused: toldToPause, controls, inline = false, style, ...events } = props;
  // The library pauses in the background and never resumes. Only the system's own controls would show that.
  const [inactive, setInactive] = useState(false);
  useEffect(() => appLifeCycle.onChange((state) => setInactive(state !== 'active')), []);
  const paused = toldToPause || (inactive && !controls);

  const latest = useRef({ paused, ...events });
  useEffect(() => {
    latest.current = { paused, ...events };
  });
  const player = useVideoPlayer(null, (made) => {
    // Android reports the position also while paused, and a room may hold dozens of tiles.
    made.timeUpdateEventInterval = inline ? 0 : 0.25;
    made.allowsExternalPlayback = !inline;
    made.staysActiveInBackground = false;
    // A tile shows only the first frame.
    made.bufferOptions = inline ? { ...bufferOptions, preferredForwardBufferDuration: 2.5 } : bufferOptions;
  });
  useImperativeHandle(
    ref,
    () => ({
      seek(position) {
        player.currentTime = position;
      },
    }),
    [player],
  );

  useEffect(() => {
    let failures = 0;
    let loaded = false;
    /** Where the stream broke: loading it again goes back to its start. */
    let resumeAt = 0;
    const load = () => {
      if (source) latest.current.onLoadStart();
      // The player reports a failure by its status.
      player.replaceAsync(source || null).catch(() => undefined);
    };
    const subscriptions = [
      player.addListener('sourceLoad', ({ duration }) => {
        loaded = source !== '';
        latest.current.onLoad(duration);
        // iOS also reports a load that failed, without a duration.
        if (resumeAt > 0 && duration > 0) {
          player.currentTime = resumeAt;
          resumeAt = 0;
        }
        if (!latest.current.paused) player.play();
      }),
      player.addListener('statusChange', ({ status }) => {
        latest.current.onBuffer(status === 'loading');
        if (status !== 'error') return;
        if (++failures > retries) return latest.current.onError?.();
        resumeAt ||= player.currentTime;
        load();
      }),
      player.addListener('timeUpdate', ({ currentTime }) => latest.current.onProgress(currentTime)),
      player.addListener('playToEnd', () => {
        // On Android a player without a source has "ended": a new one, and one that was emptied.
        if (!loaded) return;
        // Android's own controls may have started it: a step back to its start would play it again.
        player.pause();
        latest.current.onEnd();
      }),
    ];
    load();
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [player, source]);

  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);

  return (
    <NativeView
      player={player}
      nativeControls={controls}
      contentFit="contain"
      allowsPictureInPicture={!inline}
      surfaceType={inline ? 'textureView' : 'surfaceView'}
      fullscreenOptions={{ enable: true, orientation: 'landscape' }}
      style={style}
    />
  );
}
