import { expect, type Page, test } from '@playwright/test';
import { join } from 'node:path';
import type { VoiceRecorder } from '../src/platform/voiceRecorder';
import type { Audio } from '../src/ui/Audio';
import { showAlone } from './alone/page';

/** The host alone on a page. `note(name)` makes a callback that writes its name and first argument to `calls`. */
const pageOfHost = `
import { AppRegistry } from 'react-native';
import { voiceRecorder } from './src/platform/voiceRecorder';
import { Audio, AudioCompatRoot } from './src/ui/Audio';
const note = (name) => (value) => calls.push(name + ' ' + (value instanceof Error ? 'error' : value));
Object.assign(window, { Sound: Audio, voiceRecorder, calls: [], note });
AppRegistry.registerComponent('Host', () => AudioCompatRoot);
window.mountHost = () => AppRegistry.runApplication('Host', { rootTag: document.getElementById('root') });`;

declare const Sound: typeof Audio;
declare const voiceRecorder: VoiceRecorder;
declare const calls: string[];
declare const note: (name: string) => (value?: unknown) => void;
declare const mountHost: () => void;

const song = 'http://localhost/song.mp3';

test.beforeEach(async ({ page }) => {
  await showAlone(page, pageOfHost);
  const path = join(__dirname, '../school/sites/shelf/song.mp3');
  await page.route(song, (route) => route.fulfill({ path, headers: { 'accept-ranges': 'bytes' } }));
});

const expectCalls = (page: Page, expected: string[]) => expect.poll(() => page.evaluate(() => calls)).toEqual(expected);
const players = (page: Page) =>
  page.evaluate(() =>
    window.phone.sounds.map(({ paused, volume, currentTime }) => ({ paused, volume, atStart: currentTime < 1 })),
  );

test('a sound loads, plays, ends, plays again, repeats and is released, each callback once', async ({ page }) => {
  const sound = await page.evaluateHandle((url) => new Sound(url, note('loaded')), song);
  expect(await sound.evaluate((it) => it.getDuration())).toBe(0);
  await page.evaluate(() => mountHost());
  await expectCalls(page, ['loaded undefined']);

  await sound.evaluate((it) => {
    it.setVolume(1.5);
    it.setNumberOfLoops(3);
    it.setCurrentTime(it.getDuration() - 0.3);
    it.play(note('dropped'));
    it.play(note('ended'));
  });
  await expectCalls(page, ['loaded undefined', 'ended true']);
  expect(await players(page)).toEqual([{ paused: true, volume: 1, atStart: false }]);

  await sound.evaluate((it) => it.play());
  await expect.poll(() => players(page)).toEqual([{ paused: false, volume: 1, atStart: true }]);

  await sound.evaluate((it) => {
    it.setVolume(-2);
    it.setNumberOfLoops(-1);
    it.setCurrentTime(it.getDuration() - 0.3);
    it.play(note('round'));
  });
  await expectCalls(page, ['loaded undefined', 'ended true', 'round true']);
  await expect.poll(() => players(page)).toEqual([{ paused: false, volume: 0, atStart: true }]);

  await sound.evaluate((it) => it.release());
  await expect.poll(() => players(page)).toEqual([]);
});

test('every stop goes back to the start', async ({ page }) => {
  await page.evaluate(() => mountHost());
  const sound = await page.evaluateHandle((url) => new Sound(url), song);
  const position = () => page.evaluate(() => window.phone.sounds[0]?.currentTime ?? 0);
  for (let round = 0; round < 2; round++) {
    await sound.evaluate((it) => it.play());
    await expect.poll(position).toBeGreaterThan(0);
    await sound.evaluate((it) => it.stop());
    await expect.poll(position).toBe(0);
  }
});

test('a bad source reports its error', async ({ page }) => {
  await page.evaluate(() => {
    mountHost();
    new Sound('/no/such.mp3', note('loaded')).play(note('ended'));
  });
  await expectCalls(page, ['loaded error', 'ended false']);
});

test('what the microphone recorded plays, with its length', async ({ page }) => {
  await page.evaluate(() => mountHost());
  await page.evaluate(() => voiceRecorder.start('/documents/clip.mp4'));
  // A sound in between gives the microphone real time.
  await page.evaluate((url) => new Sound(url).play(), song);
  await expect.poll(() => page.evaluate(() => window.phone.sounds[0]?.currentTime)).toBeGreaterThan(0.5);
  const clip = await page.evaluateHandle(async () => new Sound((await voiceRecorder.stop()).path, note('loaded')));
  await expectCalls(page, ['loaded undefined']);
  expect(await clip.evaluate((it) => it.getDuration())).toBeGreaterThan(0.2);
});
