import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { displayUri } from '../browserFiles';
import type { VideoViewProps } from './types';

export type * from './types';

/** How often a source that fails is loaded again. */
const retries = 3;

const fitted = { width: '100%', height: '100%', objectFit: 'contain' } as const;

export function VideoView({ ref, source, paused, controls, style, ...events }: VideoViewProps) {
  const video = useRef<HTMLVideoElement>(null);
  const failures = useRef(0);
  useImperativeHandle(
    ref,
    () => ({
      seek(position) {
        if (video.current) video.current.currentTime = position;
      },
    }),
    [],
  );

  useEffect(() => {
    failures.current = 0;
  }, [source]);

  useEffect(() => {
    if (paused) video.current?.pause();
    // A browser may refuse to play by itself; its own play button then stands there.
    else if (source) video.current?.play().catch(() => undefined);
  }, [paused, source]);

  return (
    <View style={style}>
      <video
        ref={video}
        src={source ? displayUri(source) : undefined}
        controls={controls}
        playsInline
        style={fitted}
        onLoadStart={() => source && events.onLoadStart()}
        onLoadedMetadata={({ currentTarget }) => events.onLoad(currentTarget.duration)}
        onWaiting={() => events.onBuffer(true)}
        onCanPlay={() => events.onBuffer(false)}
        onTimeUpdate={({ currentTarget }) => events.onProgress(currentTarget.currentTime)}
        onEnded={events.onEnd}
        onError={({ currentTarget }) => {
          if (!source) return;
          if (++failures.current <= retries) currentTarget.load();
          else events.onError?.();
        }}
      />
    </View>
  );
}
