import { keepFile } from '../browserFiles';
import { phone } from '../browserPhone';
import { pathOf } from '../files/paths';
import { oneAtATime } from './oneAtATime';

export type * from './types';

export const voiceRecorder = oneAtATime(async (path) => {
  if ((phone.permissions.RECORD_AUDIO ?? 'granted') !== 'granted') throw new Error('The microphone is not permitted.');
  const stream = await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1 } });
  const mimeType = MediaRecorder.isTypeSupported('audio/mp4') ? 'audio/mp4' : undefined;
  const recorder = new MediaRecorder(stream, { mimeType, audioBitsPerSecond: 32000 });
  const recorded = new Promise<Blob>((resolve) => (recorder.ondataavailable = ({ data }) => resolve(data)));
  recorder.start();
  phone.recording = true;
  const began = Date.now();

  return async () => {
    const duration = Date.now() - began;
    recorder.stop();
    const content = await recorded;
    stream.getTracks().forEach((track) => track.stop());
    phone.recording = false;
    keepFile(pathOf(path), content);
    return duration;
  };
});
