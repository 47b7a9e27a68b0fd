import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface VideoViewHandle {
  /** Goes to a position, in seconds. */
  seek(position: number): void;
}

/** A video or a sound, fitted whole into the view. Positions and lengths are in seconds. */
export interface VideoViewProps {
  ref?: Ref<VideoViewHandle>;
  /** A local or remote URI; an empty one stops and releases the player. */
  source: string;
  paused: boolean;
  /** Shows the system's own controls. */
  controls: boolean;
  /** A tile among other views: it moves and is clipped with them, never plays on another screen, and needs no progress. */
  inline?: boolean;
  onLoadStart: () => void;
  onLoad: (duration: number) => void;
  onBuffer: (buffering: boolean) => void;
  onProgress: (position: number) => void;
  onEnd: () => void;
  /** The source can't be played, nor can it when it is loaded again. */
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
}
