import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { type Sound, type SoundEvents, sounds, type SoundSource } from '../platform/sound';

export interface SoundPlayerHandle {
  /** Goes to a position, in seconds. */
  seek(position: number): void;
}

export interface SoundPlayerProps extends Partial<SoundEvents> {
  ref?: Ref<SoundPlayerHandle>;
  /** A packaged sound, a web URL, or a file by its path or URI. */
  source: SoundSource;
  paused: boolean;
  volume?: number;
  /** `onEnd` is called at each round. */
  repeat?: boolean;
  inBackground?: boolean;
  /** Each new object is a seek. */
  seekTo?: { position: number };
}

export function resolveSource(source: SoundSource): SoundSource {
  return typeof source !== 'string' || /^(https?|file):\/\//.test(source) ? source : `file://${source}`;
}

/** Plays a sound for as long as it is mounted, and renders nothing. */
export function SoundPlayer({ ref, source, paused, volume = 1, seekTo, ...others }: SoundPlayerProps) {
  const { inBackground = false } = others;
  const sound = useRef<Sound>(null);
  const latest = useRef({ ...others, inBackground });
  useEffect(() => {
    latest.current = { ...others, inBackground };
  });
  useImperativeHandle(ref, () => ({ seek: (position) => sound.current?.seek(position) }), []);

  useEffect(() => {
    const opened = sounds.open(resolveSource(source), {
      onLoad: (duration) => latest.current.onLoad?.(duration),
      onProgress: (position) => latest.current.onProgress?.(position),
      onError: (error) => latest.current.onError?.(error),
      onInterrupted: () => latest.current.onInterrupted?.(),
      onEnd() {
        if (latest.current.repeat) opened.play(latest.current);
        latest.current.onEnd?.();
      },
    });
    sound.current = opened;
    return () => {
      sound.current = null;
      opened.release();
    };
  }, [source]);

  useEffect(() => sound.current?.setVolume(volume), [source, volume]);

  useEffect(() => {
    if (seekTo) sound.current?.seek(seekTo.position);
    if (paused) sound.current?.pause();
    else sound.current?.play({ inBackground });
  }, [source, paused, seekTo, inBackground]);

  return null;
}
