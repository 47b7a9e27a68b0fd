import type { Page } from '@playwright/test';
import type { Situation } from '../../school/world/situations';
import { type Bench, type Measure, median } from './bench';
import { flinging, type ListScreen, missed, opening } from './shared/lists';

const albumOf = (photos: number): Situation => ({
  faceStatus: 'valid',
  aiAlbums: [{ name: 'Sports Day', photos, kind: 'wand' }],
});

const row = 'img[src*="/ai-photos/small/"]';

/** Opens the hub, as every parent does first, unless it is open. */
async function openHub(page: Page): Promise<void> {
  await page.evaluate(() => {
    const { state } = window.rootComponent;
    localStorage.setItem('AIProcessedAlbumIds', JSON.stringify([`${state.asyncStorage.id}_A701`]));
    state.navigator?.navigate('AIAlbumList');
  });
  await page.getByRole('button', { name: 'Sports Day' }).waitFor();
  await page.waitForTimeout(1000);
}

const results: ListScreen = {
  few: albumOf(40),
  many: albumOf(2000),
  row,
  async open(page) {
    await openHub(page);
    return page.getByRole('button', { name: 'Sports Day' }).evaluate(async (tile: HTMLElement, picture) => {
      const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
      const start = performance.now();
      tile.click();
      while (!document.querySelector<HTMLImageElement>(picture)?.naturalWidth) await nextFrame();
      await nextFrame();
      return performance.now() - start;
    }, row);
  },
};

/** Runs in the page: a restless child who stays too far away, 15 reports a second. Gives the gaps between frames. */
const fidget = () =>
  new Promise<number[]>((resolve) => {
    const start = performance.now();
    const reports = setInterval(() => {
      const seconds = (performance.now() - start) / 1000;
      const sway = (speed: number) => 20 * Math.sin(speed * seconds);
      window.phone.showFaces([{ width: 0.3, yawAngle: sway(3), pitchAngle: sway(2), rollAngle: sway(5) }]);
    }, 1000 / 15);
    const times: number[] = [];
    const next = (now: number) => {
      times.push(now);
      if (now - start < 2000) return void requestAnimationFrame(next);
      clearInterval(reports);
      resolve(times.slice(1).map((time, index) => time - times[index]!));
    };
    requestAnimationFrame(next);
  });

async function judging({ openApp }: Bench): Promise<number> {
  const { page, close } = await openApp({ member: 'lokyi', situation: albumOf(1) });
  await page.getByText('陳樂怡').first().waitFor({ timeout: 60_000 });
  await openHub(page);
  for (const name of ['AI人臉識別', '已接受', '重新拍攝', '前置鏡頭']) await page.getByRole('button', { name }).click();
  await page.getByTestId('front-camera').waitFor();
  const shares: number[] = [];
  for (let round = 0; round < 5; round += 1) shares.push(missed(await page.evaluate(fidget)));
  await page.getByTestId('readings').waitFor();
  await close();
  return median(shares);
}

export const measure: Measure = async (bench) => [
  {
    what: 'opening the analysis results of 2000 photos, beside 40',
    value: await opening(bench, results),
    unit: 'times',
    atMost: 2,
  },
  {
    what: 'frames missed while flinging through the results of 2000 photos',
    value: await flinging(bench, results),
    unit: '%',
    atMost: 5,
  },
  {
    what: 'frames missed while the face capture judges 15 reports a second',
    value: await judging(bench),
    unit: '%',
    atMost: 5,
  },
];
