import type { AudioRecorder, RecorderState } from 'expo-audio';
import { Platform } from 'react-native';
import { files } from '../files';
import { audioLibrary, changeAudioMode } from '../sound/audioMode';
import { oneAtATime } from './oneAtATime';

export type * from './types';

const isIos = Platform.OS === 'ios';

/** The native constructor takes its own system's options on one level, unlike its type says. */
function newRecorder(): AudioRecorder {
  const { AudioModule, AudioQuality, IOSOutputFormat } = audioLibrary();
  const own = isIos
    ? { sampleRate: 32000, outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.MEDIUM }
    : { sampleRate: 16000, outputFormat: 'mpeg4', audioEncoder: 'aac' };
  return new AudioModule.AudioRecorder({ extension: '.mp4', numberOfChannels: 1, bitRate: 32000, ...own });
}

export const voiceRecorder = oneAtATime(async (path) => {
  if (isIos && !(await audioLibrary().requestRecordingPermissionsAsync()).granted) {
    throw new Error('The microphone is not permitted.');
  }
  const recorder = newRecorder();

  /** The library names its file itself, in the cache. */
  async function release(): Promise<void> {
    const { uri } = recorder;
    recorder.release();
    await Promise.allSettled([uri && files.remove(uri), changeAudioMode({ allowsRecording: false })]);
  }

  try {
    await changeAudioMode({ allowsRecording: true });
    await recorder.prepareToRecordAsync();
    recorder.record();
  } catch (error) {
    await release();
    throw error;
  }

  return async () => {
    try {
      // Stopping resets the length.
      const { durationMillis } = recorder.getStatus();
      // Android tells of a failure, as after too short a recording, only by a status without the file.
      const status = (await recorder.stop()) as Partial<RecorderState> | undefined;
      if (!isIos && !status?.url) throw new Error('The recording failed.');
      await files.move(recorder.uri ?? '', path);
      return durationMillis;
    } finally {
      await release();
    }
  };
});
