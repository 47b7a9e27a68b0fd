import { copyFileSync } from 'node:fs';
import { newCacheFile, pathOf, sampleFile } from '../support/disk';
import { expoModule, granted, isIos, SharedObject } from '../support/native';

/** Every player and recorder that was made. */
export const audioPlayers: AudioPlayer[] = [];
export const audioRecorders: AudioRecorder[] = [];

/** Loads by itself as a sound of three seconds; `report({ didJustFinish: true })` ends it. */
class AudioPlayer extends SharedObject {
  playing = false;
  released = false;
  failed = false;
  currentTime = 0;
  volume = 1;
  constructor(public source: { uri: string }) {
    super();
    audioPlayers.push(this);
    setTimeout(() => this.report({}));
  }
  report(status: object) {
    const { playing, currentTime } = this;
    const usual = { isLoaded: true, duration: 3, playing, currentTime, didJustFinish: false, error: null };
    this.emit('playbackStatusUpdate', { ...usual, ...status });
  }
  play() {
    if (this.released) throw new Error('The player was released.');
    this.playing = !this.failed;
  }
  fail() {
    this.failed = true;
    this.playing = false;
    this.report({ isLoaded: false, error: 'Source error' });
  }
  replace(source: { uri: string }) {
    this.source = source;
    this.failed = false;
    setTimeout(() => this.report({}));
  }
  pause() {
    if (this.released) throw new Error('The player was released.');
    this.playing = false;
  }
  async seekTo(seconds: number) {
    this.currentTime = seconds;
  }
  remove() {}
  release() {
    this.released = true;
  }
}

class AudioRecorder extends SharedObject {
  uri = '';
  isRecording = false;
  private began = 0;
  constructor(readonly options: { extension: string }) {
    super();
    audioRecorders.push(this);
  }
  async prepareToRecordAsync() {
    this.uri = newCacheFile(this.options.extension);
    copyFileSync(pathOf(sampleFile('song.mp3')), pathOf(this.uri));
  }
  record() {
    if (isIos && !audio.setAudioModeAsync.mock.lastCall?.[0].allowsRecording) throw new Error('Recording disabled');
    this.isRecording = true;
    this.began = Date.now();
  }
  getStatus() {
    return { durationMillis: this.isRecording ? Date.now() - this.began : 0 };
  }
  async stop() {
    this.isRecording = false;
    return isIos ? undefined : { url: this.uri };
  }
  release() {}
}

export const audio = expoModule('ExpoAudio', {
  AudioPlayer,
  AudioRecorder,
  setAudioModeAsync: jest.fn(async (mode: { allowsRecording?: boolean }) => {
    if (isIos && !mode.allowsRecording) audioRecorders.forEach((recorder) => (recorder.isRecording = false));
  }),
  requestRecordingPermissionsAsync: jest.fn(async () => granted),
});
