import type { Page } from '@playwright/test';
import { expect, test } from './support';
import { lastButton as button } from './support/locators';
import { drag, tapAtOnce } from './support/touch';

const title = (page: Page) => page.getByRole('heading').last();
const alertButton = (page: Page, name: string) => page.getByText(name, { exact: true });
const phone = <Value>(page: Page, read: (phone: Window['phone']) => Value) =>
  page.evaluate(`(${String(read)})(window.phone)`) as Promise<Value>;

/** Two fingers on the middle of the picture that go apart until they are so many times as far from each other. */
async function pinch(page: Page, times: number) {
  const touch = await page.context().newCDPSession(page);
  const fingers = (apart: number) => [
    { x: 195 - apart / 2, y: 420, id: 0 },
    { x: 195 + apart / 2, y: 420, id: 1 },
  ];
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers(40) });
  for (let step = 1; step <= 10; step++) {
    const touchPoints = fingers(40 * (1 + ((times - 1) * step) / 10));
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints });
  }
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test.beforeEach(async ({ page }) => {
  // Nothing outside the school answers.
  await page.context().route(/example|google/, (route) => route.abort());
});

test('one picture: turned, drawn larger, shared under a plain name', async ({
  page,
  school,
  openHome,
  openScreen,
  letTimePass,
}) => {
  await openHome();
  const imageUrl = `${school.address}/shelf/kite.jpg?v=3`;

  await openScreen('ImageViewerWithDownload', { imageUrl, isDownload: false });
  await expect(title(page)).toHaveText('Image Viewer');
  await expect(page.getByRole('button', { name: 'Share' })).toHaveCount(0);
  await openScreen('ImageViewerWithDownload', { imageUrl, isDownload: true });

  const picture = page.locator(`img[src^="${imageUrl}"]`);
  const width = async () => Math.round((await picture.boundingBox())?.width ?? 0);
  await expect.poll(width).toBe(390);
  expect(await phone(page, ({ turning }) => turning)).toBe('free');
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(width).toBe(844);
  await page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(width).toBe(390);
  await pinch(page, 9);
  await letTimePass(500);
  await expect.poll(width).toBe(5 * 390);

  const release = school.hold('/shelf/kite.jpg');
  await tapAtOnce(button(page, 'Share'), button(page, 'Share'));
  await expect(page.getByTestId('busy')).toBeVisible();
  release();
  await expect(page.getByText('The Save/Sharing action is done.')).toBeVisible();
  await alertButton(page, 'I Got It').click();
  expect(await phone(page, ({ shared }) => shared)).toEqual([
    { files: ['file:///tmp/kite.jpg'], title: 'File Sharing', subject: 'File Sharing' },
  ]);

  await page.route('**/kite.jpg*', (route) => route.fulfill({ status: 404, body: 'not here' }));
  await button(page, 'Share').click();
  await expect(page.getByText('Unable to share the file because fail to download.')).toBeVisible();
  await alertButton(page, 'I Got It').click();
  expect(await phone(page, ({ files }) => Object.keys(files))).toEqual(['/tmp/kite.jpg']);

  expect(await phone(page, (phone) => phone.pressBack())).toBe(true);
  await letTimePass(1000);
  expect(await phone(page, ({ turning }) => turning)).toBe('portrait');
});

for (const os of ['ios', 'android'] as const) {
  test(`a PDF file on ${os}: pages are counted, web links ask first`, async ({
    page,
    school,
    openHome,
    openScreen,
  }) => {
    await openHome({ os });
    const pdfUrl = `${school.address}/shelf/Timetable.pdf`;
    // The first download breaks: the page then loads the file by itself.
    let tries = 0;
    await page.route(pdfUrl, async (route) => {
      if (os === 'ios' && ++tries === 1) return route.abort();
      return route.fulfill({ response: await route.fetch({ url: pdfUrl.toLowerCase() }) });
    });

    await openScreen('PDFViewer', { pdfUrl });
    await expect(page.getByText('1/3')).toBeVisible({ timeout: 15_000 });
    expect(await phone(page, ({ files }) => Object.keys(files))).toEqual(
      os === 'ios' ? [] : ['/documents/timetable.pdf'],
    );
    await expect(page.getByTestId('busy')).toHaveCount(0);

    const link = page.getByRole('link', { name: 'https://maple-lane.example' });
    await link.click();
    await expect(page.getByText('Do you open the link?')).toContainText('maple-lane.example/calendar?term=2');
    await alertButton(page, 'No').click();
    await page.getByRole('link', { name: 'mailto:' }).click();
    await expect(page.getByText('Do you open the link?')).toHaveCount(0);
    await link.click();
    await alertButton(page, 'Yes').click();
    const opened = ['https://maple-lane.example/calendar?term=2'];
    await expect.poll(() => phone(page, ({ openedTabs }) => openedTabs)).toEqual(os === 'ios' ? opened : []);
    expect(await phone(page, ({ openedLinks }) => openedLinks)).toEqual(os === 'ios' ? [] : opened);

    await page.locator('canvas').last().scrollIntoViewIfNeeded();
    await expect(page.getByText('3/3')).toBeVisible();
  });
}

test('a file that comes after the sign-out is not offered for sharing', async ({
  page,
  school,
  openScreen,
  letTimePass,
}) => {
  await openScreen('ImageViewerWithDownload', { imageUrl: `${school.address}/shelf/kite.jpg` });
  const release = school.hold('/shelf/kite.jpg');
  await button(page, 'Share').click();
  await page.evaluate(() => window.rootComponent._globalLogout());
  await letTimePass(2000);
  release();
  await expect.poll(() => phone(page, ({ files }) => Object.keys(files))).toEqual(['/tmp/kite.jpg']);
  await letTimePass(500);
  expect(await phone(page, ({ shared }) => shared)).toEqual([]);
});

test('photos side by side: opened at the tapped one, swiped, saved until the gallery is full', async ({
  page,
  school,
  openHome,
  openScreen,
  letTimePass,
}) => {
  await openHome({ phone: { galleryRoom: 5 } });
  const photos = ['balloons', 'kite', 'lunch'].map((name) => `${school.address}/shelf/${name}.jpg`);
  await openScreen('GroupChatPhotoCarousel', { photos, activeIndex: 1, isDownload: true });
  const left = (index: number) => async () =>
    Math.round((await page.locator(`img[src^="${photos[index]}"]`).boundingBox())?.x ?? NaN);
  await letTimePass(1000);
  await expect.poll(left(1)).toBe(0);
  await page.mouse.move(370, 400);
  await page.mouse.down();
  await page.mouse.move(350, 400);
  for (const x of [200, 20]) {
    await page.mouse.move(x, 400);
    await expect.poll(left(2), 'it follows the finger').toBeLessThan(x + 50);
  }
  await page.mouse.up();
  await letTimePass(500);
  await expect.poll(left(2)).toBe(0);

  await button(page, 'Save').dblclick();
  await expect(page.getByText('The file(s) is/are saved.')).toBeVisible();
  await alertButton(page, 'I Got It').click();
  const saved = () => phone(page, ({ gallery }) => gallery.map(({ kind, album }) => `${kind} in ${album}`));
  expect(await saved()).toEqual(Array(3).fill('photo in ZurerAzirad'));
  await button(page, 'Save').click();
  await expect(page.getByText('Not all photos could be saved.')).toBeVisible();
  await alertButton(page, 'I Got It').click();
  expect(await saved()).toHaveLength(5);
  await page.evaluate(() => (window.phone.galleryRoom = 9));
  await button(page, 'Save').click();
  await expect(page.getByText('The file(s) is/are saved.')).toBeVisible();
  expect(await saved()).toHaveLength(6);
});

test('a video on iOS: dragged, ended, saved, left', async ({ page, school, openHome, openScreen, letTimePass }) => {
  await openHome({ os: 'ios' });
  await openScreen('GroupChatVideoPlayer', { videos: [`${school.address}/shelf/balloons.mp4`] });
  const video = page.locator('video');
  const isPaused = () => video.evaluate((element: HTMLVideoElement) => element.paused);
  await expect(page.getByText('-00:0')).toBeVisible();
  await expect.poll(isPaused).toBe(false);

  // Nothing covers the slider once the player has enough data, even if both reports come before one render.
  await video.evaluate((element) => ['waiting', 'canplay'].forEach((type) => element.dispatchEvent(new Event(type))));
  await page.getByRole('slider').click({ trial: true });
  const slider = (await page.getByRole('slider').boundingBox())!;
  await page.mouse.move(slider.x + 11, slider.y + 22);
  await page.mouse.down();
  await page.mouse.move(slider.x + slider.width * 0.7, slider.y + 22, { steps: 4 });
  await expect(page.getByText('00:06', { exact: true })).toBeVisible();
  expect(await isPaused()).toBe(true);
  await page.mouse.up();
  await expect.poll(isPaused).toBe(false);

  await expect(page.getByTestId('busy')).toBeVisible();
  await letTimePass(600);
  await expect(page.getByText('-00:08')).toBeVisible();
  await expect(page.getByText('00:00', { exact: true })).toBeVisible();
  expect(await isPaused()).toBe(true);

  await button(page, 'Save').dblclick();
  await expect(page.getByText('Saved to gallery successfully!')).toBeVisible();
  expect(await phone(page, ({ gallery }) => gallery.map(({ kind, album }) => [kind, album]))).toEqual([
    ['video', undefined],
  ]);

  await button(page, 'Back').click();
  await expect(video).not.toHaveAttribute('src');
  await letTimePass(1500);
  await expect(video).toHaveCount(0);
  expect(await phone(page, ({ turning }) => turning)).toBe('portrait');
});

for (const [route, file, params, shown] of [
  ['ImageViewerWithDownload', 'kite.jpg', (imageUrl: string) => ({ imageUrl }), 'img[src*="kite"]'],
  ['GroupChatPhotoCarousel', 'kite.jpg', (url: string) => ({ photos: [url], activeIndex: 0 }), 'img[src*="kite"]'],
  ['PDFViewer', 'timetable.pdf', (pdfUrl: string) => ({ pdfUrl }), 'canvas'],
  ['GroupChatVideoPlayer', 'balloons.mp4', (url: string) => ({ videos: [url] }), 'video'],
] as const) {
  test(`${route}: what can't be loaded says so, and is tried again`, async ({ page, school, openScreen }) => {
    const url = `${school.address}/shelf/${file}`;
    await page.route(url, (request) => request.fulfill({ status: 404, body: 'not here' }));
    await openScreen(route, params(url));
    const failure = page.getByText('could not be loaded');
    await expect(failure).toBeVisible();
    await button(page, 'Try Again').click();
    await expect(failure).toBeVisible();
    await page.unroute(url);
    await button(page, 'Try Again').click();
    await expect(failure).toHaveCount(0);
    await expect(page.locator(shown).first()).toBeVisible();
  });
}

test('a photo that is missing among others says so on its own page', async ({
  page,
  school,
  openScreen,
  letTimePass,
}) => {
  const photos = ['balloons', 'missing', 'lunch'].map((name) => `${school.address}/shelf/${name}.jpg`);
  await openScreen('GroupChatPhotoCarousel', { photos, activeIndex: 0, isDownload: true });
  const failure = page.getByText('could not be loaded');
  const left = async () => Math.round((await failure.boundingBox())!.x);
  await expect.poll(left).toBeGreaterThan(390);
  await drag(page, [370, 200], [20, 200]);
  await letTimePass(500);
  await expect.poll(left).toBeLessThan(195);
  await drag(page, [370, 200], [20, 200]);
  await letTimePass(500);
  await expect.poll(left).toBeLessThan(0);
});
