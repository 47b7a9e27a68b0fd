import type * as ExpoAudio from 'expo-audio';

/** Loaded at first use: most runs of the app make no sound. */
export const audioLibrary = (): typeof ExpoAudio => require('expo-audio');

const mode: ExpoAudio.AudioMode = {
  playsInSilentMode: true,
  interruptionMode: 'mixWithOthers',
  allowsRecording: false,
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
};

/**
 * Player and recorder share one mode, and the library resets whatever a call leaves out: on iOS a sound that started
 * during a recording would end it.
 */
export function changeAudioMode(change: { allowsRecording?: boolean; shouldPlayInBackground?: boolean }) {
  return audioLibrary().setAudioModeAsync({ ...Object.assign(mode, change) });
}
