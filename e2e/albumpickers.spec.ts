import type { Page } from '@playwright/test';
import { currentScreen, expect, requestsTo } from './support';
import { acknowledge, button, cell, pickFiles, test } from './support/albums';
import { enterRoom, sentMessages } from './support/chat';
import { answer } from './support/notice';

declare global {
  interface Window {
    handedBack?: unknown;
  }
}

const galleryOf = (count: number, extensions: string[]) =>
  Array.from({ length: count }, (_, index) => `file:///gallery/${index + 1}.${extensions[index % extensions.length]}`);

/** Opens a picker above the current screen, with a stand-in for its opener. */
const openPicker = (page: Page, route: 'PhotoLibrary' | 'VideoLibrary') =>
  page.evaluate((name) => {
    const keep = (value: unknown) => void (window.handedBack = value);
    const parent = { _handleIndex1Callback: keep };
    window.rootComponent.state.navigator!.navigate(name, {
      parent,
      callback: keep,
      selectedPhotos: 0,
      fullscreen: false,
    });
  }, route);

const handedBack = (page: Page) => page.evaluate(() => window.handedBack);
const picked = expect.stringMatching(/^file:.*\.jpg$/);

test('the photo picker hands over to a callback, and nothing after a cancel', async ({
  page,
  openHome,
  letTimePass,
}) => {
  const pick = async (...names: string[]) => {
    await openPicker(page, 'PhotoLibrary');
    await letTimePass(500);
    await pickFiles(page, () => letTimePass(600), names);
    await expect.poll(() => currentScreen(page)).toBe('MainScreen');
    await letTimePass(500);
    return handedBack(page);
  };
  await openHome();
  expect(await pick()).toBeUndefined();
  expect(await pick('kite.jpg', 'lunch.jpg')).toEqual([picked, picked]);
});

for (const [route, mediaMode] of [
  ['PhotoLibrary', 'photo'],
  ['VideoLibrary', 'video'],
] as const) {
  test(`the chat room sends what the ${mediaMode} picker hands back`, async ({
    page,
    school,
    openHome,
    letTimePass,
  }) => {
    await openHome({ phone: { galleryFiles: ['file:///gallery/7.mp4'] } });
    await enterRoom(page);
    await page.evaluate(async (name) => {
      window.phone.files['/gallery/7.mp4'] = await (await fetch('/shelf/balloons.mp4')).blob();
      const { navigator, references } = window.rootComponent.state;
      navigator!.navigate(name, { parent: references.GroupChatRoom!, selectedPhotos: 0, fullscreen: false });
    }, route);
    if (mediaMode === 'photo') {
      await pickFiles(page, () => letTimePass(1100), ['kite.jpg']);
    } else {
      await letTimePass(1000);
      await cell(page, 1, 'Video').click();
      await button(page, 'Done').click();
    }
    await expect.poll(() => currentScreen(page)).toBe('GroupChatRoom');
    await letTimePass(500);
    await button(page, 'Send').click();
    await expect.poll(() => sentMessages(school)).toMatchObject([{ mediaMode, mediaPaths: [expect.any(String)] }]);
  });
}

test("the photo picker's grid waits for a pull-down, then loads 32 and 8", async ({
  page,
  openHome,
  letTimePass,
  pullDown,
  scrollToEnd,
}) => {
  await page.setViewportSize({ width: 390, height: 400 });
  await openHome({ phone: { galleryFiles: galleryOf(80, ['JPG', 'heic', 'png', 'mp4']) } });
  page.on('filechooser', () => undefined);
  await openPicker(page, 'PhotoLibrary');
  await letTimePass(1500);
  await expect(page.getByRole('checkbox')).toHaveCount(0);
  await pullDown();
  await cell(page, 1).click();
  await expect(cell(page, 1)).toBeChecked();
  const gridHeight = () =>
    cell(page, 1).evaluate((one) => {
      let list = one.parentElement!;
      while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!;
      return list.scrollHeight;
    });
  expect(await gridHeight(), 'eight rows').toBe(8 * 97);
  await scrollToEnd();
  await scrollToEnd();
  await expect(cell(page, 40)).toBeVisible();
  await expect(cell(page, 41)).toHaveCount(0);
});

test('the video picker pages through 100 videos, takes one, and asks before it is lost', async ({
  page,
  openHome,
  letTimePass,
  pullDown,
  scrollToEnd,
  pressBack,
}) => {
  const video = (number: number) => cell(page, number, 'Video');
  const open = () => openPicker(page, 'VideoLibrary').then(() => letTimePass(1000));
  await openHome({
    phone: { galleryFiles: ['file:///a.jpg', 'file:///b.avi', ...galleryOf(100, ['mp4', 'MOV', '3gp'])] },
  });
  await open();
  await button(page, 'Done').click();
  await acknowledge(page, 'No video selected.');
  await video(2).click();
  await expect(video(3)).toBeDisabled();
  await pullDown();
  await button(page, 'Back').click();
  await acknowledge(page, 'You have selected video. Do you confirm to exit?', 'No');
  await pressBack();
  expect(await currentScreen(page)).toBe('MainScreen');

  await open();
  for (let count = 0; count < 3; count += 1) await scrollToEnd();
  await expect(video(101)).toHaveCount(0);
  await video(100).click();
  await button(page, 'Done').click();
  expect(await handedBack(page)).toEqual(['file:///gallery/100.mp4']);
  expect(await currentScreen(page)).toBe('MainScreen');
});

test.describe("a notice's file answer", () => {
  test.use({ situation: 'notice with files' });

  test('gets a photo and a video from the pickers', async ({ page, school, openHome, openScreen, letTimePass }) => {
    const notice = school.world.notices[0]!;
    const question = notice.questions.find(({ type }) => type === 'FILE')!;
    const place = { activeQuestionId: question.id, activeAnswerId: question.answers[0]!.id };
    const open = (route: 'PhotoLibrary' | 'VideoLibrary') =>
      page.evaluate(
        ([name, ids]) => {
          const { navigator, references } = window.rootComponent.state;
          navigator!.navigate(name, {
            parent: references.NewNoticeContent!,
            selectedPhotos: 0,
            fullscreen: false,
            ...ids,
          });
        },
        [route, place] as const,
      );
    const files = page.getByRole('button', { name: /^\d+\..*(jpg|mp4)/ });
    await openHome({ phone: { galleryFiles: ['file:///gallery/7.mp4'] } });
    await page.evaluate(async () => {
      window.phone.files['/gallery/7.mp4'] = await (await fetch('/shelf/balloons.mp4')).blob();
    });
    await openScreen('NewNoticeContent', { noticeId: notice.id, laEnabled: 'NO' });
    await answer(page, 1, 'Photo').click();
    await pickFiles(page, () => button(page, '2.Photo Library').click(), ['kite.jpg']);
    await expect(files).toHaveCount(1);

    await open('PhotoLibrary');
    const chooser = await pickFiles(page, () => letTimePass(1100), ['lunch.jpg']);
    expect(chooser.isMultiple()).toBe(false);
    await expect.poll(() => currentScreen(page)).toBe('NewNoticeContent');
    await letTimePass(500);
    await expect(files).toHaveCount(2);

    await open('VideoLibrary');
    await letTimePass(1000);
    await cell(page, 1, 'Video').click();
    // A followed notification lies on top for a while.
    await openScreen('GroupChatMain');
    await button(page, 'Back').last().click();
    await button(page, 'Done').dblclick();
    await expect(files).toHaveCount(3);
    const types = requestsTo(school, '/storage').map(({ headers }) => headers['content-type']);
    expect(types).toEqual(['image/jpeg', 'image/jpeg', 'video/mp4']);
  });
});
