import type { Page } from '@playwright/test';
import type { School } from '../../school/server';
import { aiChild } from '../../school/world/aiAlbums';
import { displayId } from '../../school/world/members';
import { accountNamed } from '../../school/world/roll';
import type { ShownFace } from '../../src/platform/browserPhone';
import { currentScreen, expect, type Opening } from '.';
import { button, test as base } from './albums';

export { acknowledge, button, cell, valuesSent } from './albums';

export const lokyi = (school: School) => aiChild(school.world, 'lokyi');

export const processedEntry = (school: School, login: string, album: string) =>
  `${accountNamed(school.world, login).id}_${album}`;

export const storedText = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key);

export const expectScreen = (page: Page, name: string) => expect.poll(() => currentScreen(page)).toBe(name);

export const wand = (page: Page) => button(page, 'AI facial recognition');

export const cyan = 'rgb(105, 250, 255)';

/** The colour of the wand's glyph. */
export const wandColour = (page: Page) =>
  wand(page)
    .locator('[aria-hidden]')
    .evaluate((glyph) => getComputedStyle(glyph).color);

export const showFaces = (page: Page, ...faces: ShownFace[]) =>
  page.evaluate((shown) => window.phone.showFaces(shown), faces);

export const withoutIntroductions = { AIAlbumMagicIntro: 'N', AIPhotoMagicIntro: 'N' };

interface AiAlbumFlow {
  /** Starts the app and opens the album list; without the introductions unless `stored` is given. */
  openHub(opening?: Opening): Promise<void>;
  openAlbum(name: string): Promise<void>;
  /** From the consent page to a running camera. */
  startCamera(camera?: 'Front' | 'Rear'): Promise<void>;
  /** Shows a face that is turned so far, and waits until the preview of its photo has gone. */
  pose(yawAngle: number): Promise<void>;
  /** All three photos on Android, up to the upload screen. */
  takePhotos(): Promise<void>;
  longPress(photo: number): Promise<void>;
  /** As a notification for the brother would, whatever is on the screen. */
  switchToLokhim(): Promise<void>;
}

export const test = base.extend<AiAlbumFlow>({
  openHub: ({ openHome, openScreen }, provide) =>
    provide(async (opening) => {
      await openHome({ stored: withoutIntroductions, ...opening });
      await openScreen('AIAlbumList');
    }),
  openAlbum: ({ page, letTimePass }, provide) =>
    provide(async (name) => {
      await page.getByRole('button', { name }).click();
      await letTimePass(200);
    }),
  startCamera: ({ page, letTimePass }, provide) =>
    provide(async (camera = 'Front') => {
      await button(page, `We are ready(Use ${camera} Cam)`).click();
      await letTimePass(5600);
    }),
  pose: ({ page, letTimePass }, provide) =>
    provide(async (yawAngle) => {
      const count = () =>
        page.evaluate(() => Object.keys(window.phone.files).filter((path) => /edited/.test(path)).length);
      const before = await count();
      await showFaces(page, { yawAngle });
      await letTimePass(3000);
      // Drawing, compressing and loading a picture take real time.
      await expect.poll(count).toBe(before + 1);
      await letTimePass(1000);
      const preview = page.getByTestId('photo-preview');
      await expect(preview).toBeVisible();
      await expect(page.getByTestId(/-camera$/)).toHaveCount(0);
      await expect.poll(() => letTimePass(2000).then(() => preview.count())).toBe(0);
    }),
  takePhotos: ({ page, pose, letTimePass }, provide) =>
    provide(async () => {
      for (const yaw of [0, -35, 35]) await pose(yaw);
      await letTimePass(2000);
      await expectScreen(page, 'AIUpload');
    }),
  switchToLokhim: ({ page, school, letTimePass }, provide) =>
    provide(async () => {
      const id = displayId(accountNamed(school.world, 'lokhim'));
      await page.evaluate((member) => window.rootComponent._globalSwapAccount(member), id);
      await letTimePass(3000);
      await expectScreen(page, 'MainScreen');
    }),
  longPress: ({ page, letTimePass }, provide) =>
    provide(async (photo) => {
      await button(page, `Photo ${photo}`).hover();
      await page.mouse.down();
      await letTimePass(700);
      await page.mouse.up();
      await letTimePass(300);
    }),
});
