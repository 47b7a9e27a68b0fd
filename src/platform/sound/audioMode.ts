import type * as ExpoAudio from 'expo-audio';
import { listeners } from '../../lib/listeners';

/** Loaded at first use: most runs of the app make no sound. */
export const audioLibrary = (): typeof ExpoAudio => require('expo-audio');

const mode: ExpoAudio.AudioMode = {
  playsInSilentMode: true,
  interruptionMode: 'mixWithOthers',
  allowsRecording: false,
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
};

const changes = listeners<void>();

export const onAudioModeChange = changes.add;
export const allowsRecording = (): boolean => mode.allowsRecording;

/**
 * Player and recorder share one mode, and the library resets whatever a call leaves out: on iOS a sound that started
 * during a recording would end it.
 */
export function changeAudioMode(change: { allowsRecording?: boolean; shouldPlayInBackground?: boolean }) {
  const changed = audioLibrary().setAudioModeAsync({ ...Object.assign(mode, change) });
  changes.emit();
  return changed;
}
