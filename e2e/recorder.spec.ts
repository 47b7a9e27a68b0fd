import type { Page } from '@playwright/test';
import { currentScreen, expect, test } from './support';
import { lastButton as button } from './support/locators';

const key = 'tamsaplumoVoiceRecords';
const subject = { courseId: 'c1', resourceId: 'r1', userId: 'u1', resourceTitle: 'The Kite' };
const clip = (createTime: string, change: object = {}) => ({
  createTime,
  ...subject,
  path: `/documents/${createTime}.mp4`,
  duration: '00:00:08',
  durationInSec: 8,
  ...change,
});

const rows = (page: Page) => page.getByRole('listitem');
const history = (page: Page) => page.evaluate((name) => localStorage.getItem(name), key);
const paths = (page: Page) => page.evaluate(() => Object.keys(window.phone.files));
const expectMicrophone = (page: Page, on: boolean) =>
  expect.poll(() => page.evaluate(() => window.phone.recording)).toBe(on);

test('a clip is recorded, listed, played, shared and deleted', async ({ page, openHome, openScreen, letTimePass }) => {
  const others = [clip('2026-01-02 08:00:00', { userId: 'u2' }), null];
  await openHome({ stored: { [key]: JSON.stringify(others) } });
  await openScreen('VoiceRecorder', subject);
  await button(page, 'Start').click();
  await expectMicrophone(page, true);
  await button(page, 'Done').click();
  await expect(page.getByRole('alertdialog')).toContainText('Please select an audio file.');
  await button(page, 'I Got It').click();
  await letTimePass(74_200);
  await button(page, 'Stop').click();
  await expect(rows(page)).toContainText([/01\. 2026-01-14 10:01:\d\d01:15/]);
  await letTimePass(3000);
  await expect(page.getByRole('timer')).toHaveText('00:01:15');

  const [path] = await paths(page);
  expect(path).toMatch(/^\/documents\/\d{13}_myvoice\.mp4$/);
  const stored = JSON.parse((await history(page))!) as object[];
  expect(stored.slice(0, 2)).toEqual(others);
  expect(Object.entries(stored[2]!)).toEqual([
    ['createTime', expect.any(String)],
    ['userId', 'u1'],
    ['courseId', 'c1'],
    ['resourceTitle', 'The Kite'],
    ['resourceId', 'r1'],
    ['path', path],
    ['duration', '00:01:15'],
    ['durationInSec', expect.closeTo(75.5, 0)],
  ]);

  await button(page, 'Play').click();
  await expect.poll(() => page.evaluate(() => window.phone.sounds[0]?.currentTime)).toBeGreaterThan(0);
  await button(page, 'Share').click();
  expect(await page.evaluate(() => window.phone.shared)).toEqual([
    { files: [expect.stringMatching(/^file:\/\/\/tmp\/voice_\d+_forSharing\.mp3$/)] },
  ]);

  await button(page, 'Delete').click();
  await button(page, 'Yes').click();
  await expect(rows(page)).toHaveCount(0);
  expect(await history(page)).toBe(JSON.stringify(others));
  expect(await paths(page)).not.toContain(path);
  expect(await page.evaluate(() => window.phone.sounds.length)).toBe(0);
});

test('a damaged history stays; closing discards a recording; a recorder that does not start', async ({
  page,
  openHome,
  openScreen,
  letTimePass,
}) => {
  await openHome({ stored: { [key]: '[{"path":' } });
  await openScreen('VoiceRecorder', subject);
  await button(page, 'Start').click();
  await expectMicrophone(page, true);
  await button(page, 'Stop').click();
  await expect.poll(() => paths(page)).toHaveLength(1);
  await button(page, 'Start').click();
  await expectMicrophone(page, true);
  await button(page, 'Cancel').click();
  await expectMicrophone(page, false);
  expect([await history(page), (await paths(page)).length]).toEqual(['[{"path":', 1]);

  await page.evaluate(() => (window.phone.permissions.RECORD_AUDIO = 'denied'));
  await openScreen('VoiceRecorder', subject);
  await button(page, 'Start').click();
  await letTimePass(2000);
  await button(page, 'Stop').click();
  await expect(page.getByRole('timer')).toHaveText('00:00:00');
  await expect(button(page, 'Start')).toBeVisible();
});

test('the history lists every clip, the newest first, and the slider starts playing', async ({
  page,
  school,
  openScreen,
  pressBack,
}) => {
  const all = { ...subject, courseId: '', resourceId: '', fullscreen: false };
  await openScreen('VoiceRecorder', all);
  await expect(page.getByText('No Record')).toBeVisible();
  await button(page, 'Back').click();

  const clips = [
    clip('2026-01-02 08:00:00', { resourceTitle: 'Oldest' }),
    clip('2026-01-03 08:00:00', { resourceTitle: 'First', userId: 'u2', path: '/documents/song.mp3' }),
    clip('2026-01-03 08:00:00', { resourceTitle: 'Second', courseId: 'c2' }),
  ];
  await page.evaluate(
    async ([name, text, url]) => {
      localStorage.setItem(name, text);
      window.phone.files['/documents/song.mp3'] = await (await fetch(url)).blob();
    },
    [key, JSON.stringify(clips), `${school.address}/shelf/song.mp3`] as const,
  );
  await openScreen('VoiceRecorder', all);
  await expect(rows(page)).toContainText([/01\. First2026-01-03/, '02. Second', '03. Oldest']);
  await page.getByRole('slider').click();
  await expect(button(page, 'Pause')).toBeVisible();
  expect(await page.evaluate(() => window.phone.sounds[0]!.currentTime)).toBeGreaterThanOrEqual(1);
  await pressBack();

  await openScreen('VoiceRecorder', { ...all, resourceId: 'r1' });
  await expect(rows(page).or(page.getByText('No Record'))).toHaveCount(0);
});

for (const prevScreen of ['DunmoraNewProject', 'StudentRecordList']) {
  test(`the clip reaches ${prevScreen} after the recorder has closed`, async ({
    page,
    openHome,
    openScreen,
    mergeRoot,
    letTimePass,
  }) => {
    const { path } = clip('2026-01-02 08:00:00');
    await openHome({ stored: { [key]: JSON.stringify([clip('2026-01-02 08:00:00')]) } });
    await openScreen('VoiceRecorder', subject);
    const received = await page.evaluateHandle(() => {
      const calls: unknown[] = [];
      const note = (value: unknown, done?: () => void) => void (calls.push(value), done?.());
      const { navigator, references } = window.rootComponent.state;
      Object.assign(navigator!.params, { opener: { _uploadVoice: note, setState: note } });
      references.StudentRecordList = { _startIconAnimation: note };
      return calls;
    });
    await button(page, 'Done').click();
    expect(await currentScreen(page), 'any other opener gets nothing').toBe('VoiceRecorder');

    await mergeRoot({ prevScreen });
    await button(page, 'Done').click();
    if (prevScreen === 'DunmoraNewProject') await button(page, 'Yes').click();
    expect(await currentScreen(page)).toBe('MainScreen');
    await letTimePass(100);
    expect(await received.jsonValue()).toEqual(
      prevScreen === 'DunmoraNewProject' ? [path] : [{ commentVoice: path, newCommentVoice: true }, 'voice'],
    );
  });
}
