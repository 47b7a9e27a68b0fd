/** A packaged sound (what `require` returns for it), or a local or remote URI. */
export type SoundSource = number | string;

/** Positions and lengths are in seconds. None of these is called after `release`. */
export interface SoundEvents {
  onLoad(duration: number): void;
  /** About four times a second while it plays, and after a seek. */
  onProgress(position: number): void;
  /** The sound is paused then. */
  onEnd(): void;
  onError(error: Error): void;
  /** The system has paused it under the person's eyes, as when headphones are pulled out. */
  onInterrupted?(): void;
}

/** One sound. It may be told anything before it has loaded, and ignores the silent switch. */
export interface Sound {
  /** At its end, and after a failure, it starts again from the beginning. */
  play(options: { inBackground: boolean }): void;
  pause(): void;
  seek(position: number): void;
  /** From 0 to 1. */
  setVolume(volume: number): void;
  release(): void;
}

export interface Sounds {
  open(source: SoundSource, events: SoundEvents): Sound;
}
