import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SoundEvents, SoundSource } from '../platform/sound';
import { SoundPlayer } from './SoundPlayer';

const forever = -1;

/** Every sound that was created and not released; a new array after each change. */
let liveSounds: Audio[] = [];
let _rootUpdate: (() => void) | undefined;

function _notifyRoot(): void {
  liveSounds = [...liveSounds];
  _rootUpdate?.();
}

/** A short sound that belongs to no screen: it lives until `release`, which its creator owes it. */
export class Audio {
  private readonly _id = Math.random().toString(36).slice(2, 11);
  private _paused = true;
  private _volume = 1;
  private _loops = 0;
  private _currentTime = 0;
  private _duration = 0;
  private _seekTo: number | undefined;
  private _playCallback: ((success: boolean) => void) | undefined;
  private ended = false;

  constructor(
    private readonly _src: SoundSource,
    private _loadCallback?: (error?: Error) => void,
  ) {
    liveSounds = [...liveSounds, this];
    _notifyRoot();
  }

  play(onEnd?: (success: boolean) => void): void {
    this._playCallback = onEnd;
    this._paused = false;
    if (this.ended) this.setCurrentTime(0);
    else _notifyRoot();
  }

  stop(): void {
    this._paused = true;
    this.setCurrentTime(0);
  }

  pause(): void {
    this._paused = true;
    _notifyRoot();
  }

  release(): void {
    this._loadCallback = this._playCallback = undefined;
    liveSounds = liveSounds.filter(({ _id }) => _id !== this._id);
    this.pause();
  }

  setVolume(volume: number): void {
    this._volume = Math.min(Math.max(volume, 0), 1);
    _notifyRoot();
  }

  setCurrentTime(seconds: number): void {
    this.ended = false;
    this._seekTo = this._currentTime = seconds;
    _notifyRoot();
  }

  getCurrentTime(callback?: (seconds: number, isPlaying: boolean) => void): void {
    callback?.(this._currentTime, !this._paused);
  }

  getDuration(): number {
    return this._duration;
  }

  /** -1 repeats forever; any other count plays once. */
  setNumberOfLoops(loops: number): void {
    this._loops = loops;
    _notifyRoot();
  }

  private settleLoad(error?: Error): void {
    const callback = this._loadCallback;
    this._loadCallback = undefined;
    callback?.(error);
  }

  private settlePlay(success: boolean): void {
    const callback = this._playCallback;
    this._playCallback = undefined;
    callback?.(success);
  }

  private readonly events: SoundEvents = {
    onLoad: (duration) => {
      this._duration = duration;
      this.settleLoad();
    },
    onProgress: (position) => {
      this._currentTime = position;
      if (this._seekTo !== undefined && position >= this._seekTo - 0.1) this._seekTo = undefined;
    },
    onEnd: () => {
      if (this._loops !== forever) {
        this._paused = this.ended = true;
        this._currentTime = 0;
      }
      this.settlePlay(true);
    },
    onError: (error) => {
      this._paused = true;
      this.settleLoad(error);
      this.settlePlay(false);
    },
  };

  _renderVideo() {
    return (
      <SoundPlayer
        key={this._id}
        source={this._src}
        paused={this._paused}
        volume={this._volume}
        repeat={this._loops === forever}
        seekTo={this._seekTo === undefined ? undefined : { position: this._seekTo }}
        inBackground
        {...this.events}
      />
    );
  }
}

function subscribe(update: () => void): () => void {
  _rootUpdate = update;
  return () => {
    if (_rootUpdate === update) _rootUpdate = undefined;
  };
}

/** Holds a player for each live `Audio`. The root component mounts it once. */
export function AudioCompatRoot() {
  const live = useSyncExternalStore(subscribe, () => liveSounds);
  return <View style={styles.hidden}>{live.map((sound) => sound._renderVideo())}</View>;
}

const styles = StyleSheet.create({
  hidden: { position: 'absolute', width: 0, height: 0, overflow: 'hidden', pointerEvents: 'none' },
});
