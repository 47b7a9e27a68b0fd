import { act } from '@testing-library/react-native';
import { files } from '../src/platform/files';
import { sounds } from '../src/platform/sound';
import { voiceRecorder } from '../src/platform/voiceRecorder';
import { Audio } from '../src/ui';
import { audioPlayers, audioRecorders } from './natives/expo-audio';
import { expectScreen, letTimePass, mount, screen, setUpApp } from './support';
import { isIos } from './support/native';

setUpApp({ situation: 'parent with two children' });

async function run<Result>(step: () => Result): Promise<Result> {
  let result!: Result;
  await act(async () => void (result = step()));
  await letTimePass(50);
  return result;
}

test('a sound loads, ends, plays again from the start and is released', async () => {
  const [onLoad, onEnd] = [jest.fn(), jest.fn()];
  const sound = await run(() => new Audio('/sounds/beep.mp3', onLoad));
  const player = audioPlayers.at(-1)!;
  expect([player.source, onLoad.mock.calls, sound.getDuration()]).toEqual([
    { uri: 'file:///sounds/beep.mp3' },
    [[undefined]],
    3,
  ]);

  await run(() => sound.play(onEnd));
  expect(player.playing).toBe(true);
  player.currentTime = 3;
  await run(() => player.report({ didJustFinish: true }));
  expect([player.playing, onEnd.mock.calls]).toEqual([false, [[true]]]);

  await run(() => sound.play());
  expect(player).toMatchObject({ playing: true, currentTime: 0 });
  await run(() => sound.release());
  expect(player).toMatchObject({ playing: false, released: true });
});

test('a sound that failed plays at the next try, and one that is paused stays so', async () => {
  const onEnd = jest.fn();
  const sound = await run(() => new Audio('https://school.example/voice.mp4'));
  const player = audioPlayers.at(-1)!;
  await run(() => sound.play(onEnd));
  await run(() => player.fail());
  expect(onEnd.mock.calls).toEqual([[false]]);
  await run(() => sound.pause());
  await run(() => sound.play());
  expect(player).toMatchObject({ playing: true, source: { uri: 'https://school.example/voice.mp4' } });

  await run(() => sound.pause());
  // The library resumes it by itself.
  player.play();
  await run(() => player.report({}));
  expect(player.playing).toBe(false);
  await run(() => sound.release());
});

test('a sound that the system pauses says so, once', async () => {
  const events = { onLoad() {}, onProgress() {}, onEnd() {}, onError() {}, onInterrupted: jest.fn() };
  const sound = sounds.open('https://school.example/voice.mp4', events);
  const player = audioPlayers.at(-1)!;
  const report = (timeControlStatus: string) => player.report({ timeControlStatus });
  await run(() => sound.play({ inBackground: false }));
  report('playing');
  player.pause();
  report('paused');
  report('paused');
  expect(events.onInterrupted).toHaveBeenCalledTimes(1);

  await run(() => sound.play({ inBackground: false }));
  report('playing');
  sound.pause();
  report('paused');
  expect(events.onInterrupted).toHaveBeenCalledTimes(1);
  sound.release();
});

test('a recording survives a sound that plays meanwhile, and lands at its path', async () => {
  const path = `${files.folders.documents}/1_myvoice.mp4`;
  await voiceRecorder.start(path);
  const sound = await run(() => new Audio('https://school.example/in.mp3'));
  await run(() => sound.play());
  await letTimePass(2000);
  expect((await voiceRecorder.stop()).duration).toBeGreaterThanOrEqual(2000);
  expect(await files.size(path)).toBeGreaterThan(0);
  expect(audioRecorders.at(-1)!.options).toMatchObject(
    isIos
      ? { sampleRate: 32000, numberOfChannels: 1, outputFormat: 'aac ', audioQuality: 0x40 }
      : { sampleRate: 16000, numberOfChannels: 1, bitRate: 32000, outputFormat: 'mpeg4', audioEncoder: 'aac' },
  );
  await expect(voiceRecorder.stop()).rejects.toThrow();
  await run(() => sound.release());
});

test('a recording that is discarded while it starts leaves no file', async () => {
  const path = `${files.folders.documents}/2_myvoice.mp4`;
  await Promise.all([voiceRecorder.start(path), voiceRecorder.discard()]);
  const { uri, isRecording } = audioRecorders.at(-1)!;
  expect([isRecording, await files.exists(path), await files.exists(uri)]).toEqual([false, false, false]);
});

test('a sound plays in a new window, though the last one ends after it has opened', async () => {
  const endLast = screen.unmount;
  mount();
  endLast();
  await expectScreen('MainScreen');
  const sound = await run(() => new Audio('/sounds/new.mp3'));
  expect(audioPlayers.at(-1)!.source.uri).toContain('new.mp3');
  await run(() => sound.release());
});
