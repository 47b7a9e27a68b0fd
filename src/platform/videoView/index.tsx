import { useVideoPlayer, VideoView as NativeView } from 'expo-video';
import { useEffect, useImperativeHandle, useRef } from 'react';
import type { VideoViewProps } from './types';

export type * from './types';

/** How often a source that fails is loaded again. */
const retries = 3;

export function VideoView({ ref, source, paused, controls, style, ...events }: VideoViewProps) {
  const latest = useRef({ paused, ...events });
  useEffect(() => {
    latest.current = { paused, ...events };
  });
  const player = useVideoPlayer(null, (made) => {
    made.timeUpdateEventInterval = 0.25;
    made.allowsExternalPlayback = true;
    made.staysActiveInBackground = false;
    made.bufferOptions = { preferredForwardBufferDuration: 30, minBufferForPlayback: 2.5 };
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
    const load = () => {
      if (source) latest.current.onLoadStart();
      // The player reports a failure by its status.
      player.replaceAsync(source || null).catch(() => undefined);
    };
    const subscriptions = [
      player.addListener('sourceLoad', ({ duration }) => {
        latest.current.onLoad(duration);
        if (!latest.current.paused) player.play();
      }),
      player.addListener('statusChange', ({ status }) => {
        latest.current.onBuffer(status === 'loading');
        if (status === 'error' && ++failures <= retries) load();
      }),
      player.addListener('timeUpdate', ({ currentTime }) => latest.current.onProgress(currentTime)),
      player.addListener('playToEnd', () => {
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
      allowsPictureInPicture
      fullscreenOptions={{ enable: true, orientation: 'landscape' }}
      style={style}
    />
  );
}
