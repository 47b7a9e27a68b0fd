// Photos, videos, voice messages and documents in a room, and the cache that they open from.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import sharp from 'sharp';
import type { School } from '../school/server';
import { storagePath } from '../school/sites/storage';
import { currentScreen, expect, requestsTo, sentFields, test } from './support';
import {
  bubble,
  bubbles,
  butterfly,
  button,
  chatPath,
  choose,
  enterRoom,
  field,
  leaveRoom,
  longPress,
  receive,
  sentMessages,
  toast,
  writeInGroup,
} from './support/chat';
import { drag } from './support/touch';
import { acknowledge } from './support/locators';

const onShelf = (name: string) => ({
  name,
  mimeType: '',
  buffer: readFileSync(join(__dirname, '../school/sites/shelf', name)),
});

async function attach(page: Page, entry: string, files: { name: string; mimeType: string; buffer: Buffer }[]) {
  await button(page, 'Attach photo or video').click();
  const chooser = page.waitForEvent('filechooser');
  await choose(page, entry);
  await (await chooser).setFiles(files);
  await button(page, 'Remove attachment').waitFor();
}

/** The stored files of the message that was sent last. */
const sentFiles = (school: School) =>
  sentMessages(school)
    .at(-1)!
    .mediaPaths.map((url) => [...school.world.storage.files.values()].find(({ path }) => url.endsWith(path))!);

const cached = (page: Page) =>
  page.evaluate(() => Object.keys(window.phone.files).filter((path) => path.startsWith('/tmp/')));

test('photos go up in their order, each once also after a failure, and open from the cache', async ({
  page,
  school,
  openHome,
  openScreen,
  letTimePass,
  pressBack,
}) => {
  test.slow();
  await openHome({ member: 'mswong' });
  await enterRoom(page);
  const webp = await sharp(onShelf('lunch.jpg').buffer).webp().toBuffer();
  const photos = [onShelf('kite.jpg'), onShelf('balloons.jpg'), { name: 'lunch.webp', mimeType: '', buffer: webp }];
  await attach(page, '2.Photo Library', photos);

  // A reminder leaves them waiting.
  await longPress(page, '咳嗽', 'Reading Status');
  await button(page, 'Send Reminder for Unread Users').click();
  expect(sentMessages(school)).toMatchObject([{ status: 'reply', mediaMode: '', mediaPaths: [] }]);

  await field(page).fill('Our day');
  const releaseFirst = school.hold(storagePath, 1);
  await button(page, 'Send').click();
  await choose(page, 'Send');
  const releaseSecond = school.hold(chatPath('token/file'), 1);
  releaseFirst();
  await letTimePass(500);
  await expect(page.getByRole('progressbar')).toHaveAttribute('aria-valuenow', '33');
  school.goWrong(storagePath, 'server error', 1);
  releaseSecond();
  await letTimePass(500);
  expect(requestsTo(school, storagePath)).toHaveLength(2);
  await expect(field(page)).toHaveValue('Our day');

  school.goWrong(chatPath('send_msg'), 'no answer', 1);
  await button(page, 'Send').click();
  await choose(page, 'Send');
  await expect(toast(page)).toContainText('Fail to send');
  await receive(page, writeInGroup(school, 'principal', 'Meanwhile'));

  await button(page, 'Send').click();
  await choose(page, 'Send');
  expect(sentMessages(school).at(-1)).toMatchObject({
    mediaMode: 'photo',
    msg: expect.stringMatching(/^Our day\n\(假如/),
  });
  expect(sentFiles(school).map(({ bytes, type }) => [bytes.length, type])).toEqual(
    photos.map(({ buffer }, index) => [buffer.length, index < 2 ? 'image/jpeg' : 'jpeg']),
  );
  expect(sentFields(school, '/token/file').slice(4)).toEqual([
    'meta[name]=3.webp',
    `meta[size]=${webp.length}`,
    'meta[type]=jpeg',
    `topic=${butterfly}`,
    'checksum=',
  ]);
  await expect(button(page, 'Remove attachment')).toHaveCount(0);
  await expect(bubbles(page).first().locator('img')).toHaveCount(3);

  const fetched: string[] = [];
  page.on(
    'request',
    (request) => request.url().includes('/stored/') && !request.url().endsWith('!small') && fetched.push(request.url()),
  );
  for (const _opening of [1, 2]) {
    await button(bubbles(page).first(), 'Photo 2').click();
    await letTimePass(1000);
    expect(await currentScreen(page)).toBe('GroupChatPhotoCarousel');
    expect(fetched).toEqual(sentMessages(school).at(-1)?.mediaPaths);
    await page.evaluate(() => void (window.phone.galleryRoom = 0));
    await button(page, 'Save').click();
    await expect(page.getByRole('alertdialog')).toContainText('Not all photos could be saved.');
    await choose(page, 'I Got It');
    await pressBack();
  }

  // Who has gone on is not taken back to photos that come late.
  await page.evaluate(() => Object.keys(window.phone.files).forEach((path) => delete window.phone.files[path]));
  const releasePhotos = school.hold(new URL(sentMessages(school).at(-1)!.mediaPaths[1]!).pathname);
  await button(bubbles(page).first(), 'Photo 2').click();
  await openScreen('SchoolInfo');
  releasePhotos();
  await letTimePass(2000);
  expect(await currentScreen(page)).toBe('SchoolInfo');
  await pressBack();

  const names = sentFiles(school).map(({ name }) => name);
  await longPress(page, 'Our day', 'Edit');
  await expect(page.getByRole('alertdialog')).toContainText('Media is not allowed to edit.');
  await choose(page, 'I Got It');
  // The photos go first: a deletion that is broken off behind them can be repeated.
  await longPress(page, 'Our day', 'Delete');
  school.goWrong(chatPath('send_msg'), { result: 0 }, 1);
  await choose(page, 'Yes');
  await expect(toast(page)).toContainText('Fail to send');
  expect(sentFields(school, '/delete_file').slice(4)).toEqual(names.map((name, index) => `file[${index}]=${name}`));
  const release = school.hold(chatPath('delete_file'), 1);
  await longPress(page, 'Our day', 'Delete');
  await choose(page, 'Yes');
  await expect(bubble(page, 'Our day')).toHaveCount(1);
  await letTimePass(10_000);
  await expect(bubble(page, 'Our day')).toHaveCount(0);
  release();
  const changes = school.received.map(({ path }) => path.split('/').at(-1)!).filter((call) => /^(del|send)/.test(call));
  expect(changes.slice(-4)).toEqual(['delete_file', 'send_msg', 'delete_file', 'send_msg']);
});

test(
  "the camera's photo is reduced, and a video takes its place and plays",
  { tag: '@any-school' },
  async ({ page, school, openHome, letTimePass }) => {
    await openHome();
    await enterRoom(page);
    await attach(page, '1.Take Photo', [onShelf('kite.jpg')]);
    await button(page, 'Send').click();
    expect((await sharp(sentFiles(school)[0]!.bytes).metadata()).width).toBe(1000);
    await expect(bubbles(page).first()).toContainText(/Photo Message\d\d:\d\d$/);

    await attach(page, '2.Photo Library', [onShelf('kite.jpg')]);
    await attach(page, '4.Video Library', [onShelf('balloons.mp4')]);
    await expect(button(page, 'Play video')).toHaveCount(2);
    await button(page, 'Send').click();
    await letTimePass(500);
    expect(sentFiles(school)).toMatchObject([{ type: 'video/mp4', bytes: onShelf('balloons.mp4').buffer }]);
    // Neither a copy of what was sent stays, nor one of what had given way to it.
    expect(await page.evaluate(() => Object.keys(window.phone.files))).toEqual([]);
    await button(bubble(page, 'Video Message'), 'Play video').click();
    await letTimePass(500);
    expect(await currentScreen(page)).toBe('GroupChatVideoPlayer');
    expect(await cached(page)).toContain(`/tmp/${butterfly}_${sentFiles(school)[0]!.name}`);
  },
);

test('what the camera has taken gives way only after a question, and only to another file', async ({
  page,
  school,
  openHome,
}) => {
  await openHome();
  await enterRoom(page);
  await attach(page, '1.Take Photo', [onShelf('kite.jpg')]);
  await leaveRoom(page);
  await enterRoom(page);
  const replace = async (entry: string, reply: string) => {
    await button(page, 'Attach photo or video').click();
    await choose(page, entry);
    await expect(page.getByRole('alertdialog')).toContainText('replace the photo or video');
    await choose(page, reply);
  };
  await replace('1.Take Photo', 'No');
  const chooser = page.waitForEvent('filechooser');
  await replace('2.Photo Library', 'Yes');
  // Nothing is chosen.
  await (await chooser).setFiles([]);
  await button(page, 'Send').click();
  expect((await sharp(sentFiles(school)[0]!.bytes).metadata()).width).toBe(1000);

  await attach(page, '3.Take Video', [onShelf('balloons.mp4')]);
  const library = page.waitForEvent('filechooser');
  await replace('2.Photo Library', 'Yes');
  await (await library).setFiles([onShelf('kite.jpg')]);
  // The library still has it.
  await attach(page, '2.Photo Library', [onShelf('balloons.jpg')]);
  await button(page, 'Send').click();
  expect(sentFiles(school)).toMatchObject([{ bytes: onShelf('balloons.jpg').buffer }]);
});

test('nothing goes out before a photo is ready, unless the room is left meanwhile', async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  await openHome({ member: 'mswong' });
  await enterRoom(page);
  await longPress(page, '咳嗽', 'Reply');
  await letTimePass(600);
  await field(page).fill('Get well soon');
  await field(page).blur();
  await button(page, 'Attach photo or video').click();
  const chooser = page.waitForEvent('filechooser');
  await choose(page, '1.Take Photo');
  const camera = await chooser;
  await expect(button(page, 'Send')).toBeDisabled();
  // A camera that never answers must not keep the group locked.
  await leaveRoom(page);
  await enterRoom(page);
  await expect(button(page, 'Send')).toBeEnabled();
  await camera.setFiles([onShelf('kite.jpg')]);
  await button(page, 'Remove attachment').waitFor();
  await button(page, 'Send').click();
  await choose(page, 'Send');
  await letTimePass(500);
  expect(sentMessages(school)).toMatchObject([{ mediaMode: 'photo', status: 'reply' }]);
  expect(sentMessages(school)[0]!.target!.length).toBeLessThan(26);

  await button(page, 'Attach photo or video').click();
  const slowChooser = page.waitForEvent('filechooser');
  await choose(page, '2.Photo Library');
  const library = await slowChooser;
  await leaveRoom(page);
  await enterRoom(page);
  await attach(page, '2.Photo Library', [onShelf('balloons.jpg')]);
  await library.setFiles([onShelf('kite.jpg')]);
  await letTimePass(500);
  await button(page, 'Send').click();
  await choose(page, 'Send');
  await letTimePass(500);
  expect(sentFiles(school)).toMatchObject([{ bytes: onShelf('balloons.jpg').buffer }]);
});

test('a voice message stops at 30 seconds, is sent and plays; leaving ends a recording, which is kept', async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  await openHome();
  await enterRoom(page);
  const isRecording = () => page.evaluate(() => window.phone.recording);
  await button(page, 'Record voice message').click();
  await expect.poll(isRecording).toBe(true);
  await letTimePass(10_000);
  await expect(page.getByRole('timer')).toHaveText('00:20');
  // The microphone works in real time: the sample's voice message is the clock.
  const sample = bubble(page, '語音訊息');
  await expect(sample).toContainText('00:08');
  await button(sample, 'Play').click();
  await expect(sample).toContainText('00:06');
  // Headphones are pulled out.
  await page.evaluate(() => window.phone.sounds.forEach((sound) => sound.pause()));
  await expect(button(sample, 'Play')).toBeVisible();
  const slider = (await sample.getByRole('slider').boundingBox())!;
  const along = (share: number): [number, number] => [slider.x + slider.width * share, slider.y + slider.height / 2];
  await drag(page, along(0.25), along(0.7));
  await expect(sample).toContainText('00:02');
  await expect(button(sample, 'Play')).toBeVisible();
  await letTimePass(20_000);
  await expect(button(page, 'Discard voice message')).toBeVisible();
  expect(await isRecording()).toBe(false);

  await button(page, 'Send').click();
  expect(sentFields(school, '/token/file').slice(4, 7)).toEqual([
    expect.stringMatching(/^meta\[name\]=\d{13}_myvoice\.mp4$/),
    expect.stringMatching(/^meta\[size\]=\d{3,}$/),
    'meta[type]=video/mp4',
  ]);
  expect(sentMessages(school)).toMatchObject([{ mediaMode: 'audio', mediaPaths: [expect.any(String)] }]);
  const sent = bubble(page, 'Voice Message');
  await button(sent, 'Play').click();
  await expect(button(sent, 'Play')).toBeVisible({ timeout: 30_000 });

  await button(page, 'Record voice message').click();
  await expect.poll(isRecording).toBe(true);
  await leaveRoom(page);
  await expect.poll(isRecording).toBe(false);
  await enterRoom(page);
  await expect(button(page, 'Discard voice message')).toBeVisible();
});

test('a deletion leaves a recording that ends meanwhile', async ({ page, school, openHome }) => {
  await openHome({ member: 'mswong' });
  await enterRoom(page);
  await button(page, 'Record voice message').click();
  await expect.poll(() => page.evaluate(() => window.phone.recording)).toBe(true);
  const sample = bubble(page, '語音訊息');
  await button(sample, 'Play').click();
  await expect(sample).toContainText('00:06');
  await button(sample, 'Pause').click();

  await longPress(page, '咳嗽', 'Delete');
  const release = school.hold(chatPath('send_msg'), 1);
  await choose(page, 'Yes');
  await button(page, 'Stop recording').click();
  await expect(button(page, 'Stop recording')).toHaveCount(0);
  release();
  await expect(toast(page)).toContainText('Message Removed');
  await expect(button(page, 'Discard voice message')).toBeVisible();

  await button(page, 'Send').click();
  await choose(page, 'Send');
  await expect(toast(page)).toContainText('Message is sent.');
  expect(sentMessages(school)).toMatchObject([
    { status: 'delete', mediaPaths: [] },
    { status: null, message: null, mediaMode: 'audio', mediaPaths: [expect.any(String)] },
  ]);
});

test('an edit and a deletion leave alone what waits in the composer', async ({ page, school, openHome }) => {
  await openHome({ member: 'mswong' });
  await enterRoom(page);
  await button(page, 'Record voice message').click();
  await expect.poll(() => page.evaluate(() => window.phone.recording)).toBe(true);
  await longPress(page, '咳嗽', 'Edit');
  await expect(field(page)).toHaveValue('樂怡今早有點咳嗽，請留意。');
  await field(page).fill('She is well again');
  await button(page, 'Send').click();
  await expect(toast(page)).toContainText('Message Modified');
  await longPress(page, 'She is well again', 'Edit');
  await button(page, 'Cancel reply or edit').click();
  await button(page, 'Discard voice message').click();
  await expect(button(page, 'Record voice message')).toBeVisible();

  await button(page, '26 recipients').click();
  await page.getByRole('checkbox').nth(1).click();
  await button(page, 'Confirm').click();
  await attach(page, '2.Photo Library', [onShelf('kite.jpg')]);
  await field(page).fill('Half a sentence');
  const expectWaiting = async () => {
    await expect(field(page)).toHaveValue('Half a sentence');
    await expect(button(page, 'Remove attachment')).toBeVisible();
    await expect(button(page, '25 recipients')).toBeVisible();
  };
  await longPress(page, 'She is well again', 'Edit');
  await field(page).fill('Given up');
  await button(page, 'Cancel reply or edit').click();
  await choose(page, 'Yes');
  await expectWaiting();
  for (const reply of ['No', 'Yes']) {
    await longPress(page, 'She is well again', 'Delete');
    await choose(page, reply);
    await expectWaiting();
  }
  await expect(toast(page)).toContainText('Message Removed');
  const bare = { mediaMode: '', mediaPaths: [] };
  expect(sentMessages(school)).toMatchObject([
    { ...bare, status: 'edit', msg: 'She is well again' },
    { ...bare, status: 'delete' },
  ]);
  expect(requestsTo(school, '/token/file')).toHaveLength(0);
});

test('a refused camera or microphone leaves the composer as it was', async ({ page, school, openHome }) => {
  await openHome({ os: 'ios', phone: { permissions: { CAMERA: 'blocked', RECORD_AUDIO: 'blocked' } } });
  await enterRoom(page);
  await button(page, 'Attach photo or video').click();
  await choose(page, '3.Take Video');
  await expect(page.getByRole('alertdialog')).toContainText('No Permission');
  await choose(page, 'I Got It');
  await button(page, 'Record voice message').click();
  await expect(page.getByRole('alertdialog')).toContainText('No Permission');
  await choose(page, 'I Got It');
  await field(page).fill('Then in writing');
  await button(page, 'Send').click();
  await expect(toast(page)).toContainText('Message is sent.');
  expect(sentMessages(school)).toMatchObject([{ msg: 'Then in writing', mediaMode: '' }]);
});

test('two documents of one name are never mixed up; the cache screen empties only its own group', async ({
  page,
  school,
  openHome,
  letTimePass,
  pressBack,
}) => {
  await openHome({ phone: { schemes: ['market'] } });
  await page.evaluate(() => void (window.phone.files['/tmp/1521-32_other.jpg'] = new Blob()));
  await enterRoom(page);
  const menu = `/tmp/${butterfly}_lunch_menu.pdf`;
  const open = async (text: string, tile: string) => {
    // Rows that lie far behind are unmounted, so each search begins at the newest message.
    await page.getByTestId('messages').evaluate((list) => (list.scrollTop = 0));
    await letTimePass(1000);
    await bubble(page, text).evaluate((row) => row.scrollIntoView({ block: 'center' }));
    await letTimePass(500);
    await button(bubble(page, text), tile).click();
    await letTimePass(1000);
  };
  const content = () => page.evaluate((path) => window.phone.files[path]!.text(), menu);
  await open('第二周', 'Lunch Menu.pdf');
  expect(await content()).toContain('Week 2');
  await open('第一周', 'Lunch Menu.pdf');
  expect(await content()).toContain('Week 1');

  await page.route('**/menu-2.pdf', (route) => route.fulfill({ status: 500 }));
  await open('第二周', 'Lunch Menu.pdf');
  expect(await page.evaluate(() => [window.phone.openedDocuments, window.phone.openedLinks])).toEqual([
    [`file://${menu}`, `file://${menu}`],
    [`${school.address}/chat-files/menu-2.pdf`],
  ]);
  await open('今天的戶外活動', 'Photo 1');
  expect(await currentScreen(page)).toBe('GroupChatPhotoCarousel');
  await pressBack();

  await button(page, 'Media Cache').click();
  const tiles = button(page, new RegExp(`^${butterfly}_`));
  await expect(tiles).toContainText(['lunch_menu.pdf', 'kite.jpg', 'balloons.jpg', 'lunch.jpg']);
  await page.evaluate(() => void (window.phone.opensDocuments = false));
  await tiles.first().click();
  expect(await page.evaluate(() => window.phone.openedLinks.at(-1))).toBe('market://search?q=pdf&c=apps');
  await button(page, 'Clear cache').click();
  await choose(page, 'Yes');
  await expect(page.getByText('No Media File Cache')).toBeVisible();
  expect(await cached(page)).toEqual(['/tmp/1521-32_other.jpg']);
});

test('an upload that outlives its room tells its failure, and shows in the room that was opened again', async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  async function sendAndLeave() {
    await enterRoom(page);
    await attach(page, '2.Photo Library', [onShelf('kite.jpg')]);
    await field(page).fill('Our kite');
    const release = school.hold(storagePath, 1);
    await button(page, 'Send').click();
    await leaveRoom(page);
    return release;
  }
  await openHome();
  school.goWrong(storagePath, { result: 110 }, 1);
  (await sendAndLeave())();
  await letTimePass(500);
  await acknowledge(page, 'Fail to send');

  const release = await sendAndLeave();
  await enterRoom(page);
  release();
  await letTimePass(500);
  await expect(bubbles(page).filter({ hasText: 'Our kite' })).toHaveCount(1);
});

test('an odd grant leaves the composer usable', async ({ page, openHome, trySpoiltResponses }) => {
  await openHome();
  await enterRoom(page);
  const sendPhoto = async () => {
    await attach(page, '2.Photo Library', [onShelf('kite.jpg')]);
    await button(page, 'Send').click();
    await expect(field(page)).toBeEditable();
  };
  await trySpoiltResponses(chatPath('token/file'), sendPhoto, { only: /^data(\.sign_url)?$/ });
});
