import type { Page } from '@playwright/test';
import type { SituationName } from '../../../school/world/situations';
import { type Bench, median } from '../bench';

/** A screen with a long list. */
export interface ListScreen {
  /** Opens it from the home screen; gives the milliseconds until it can be used. */
  open(page: Page): Promise<number>;
  /** The selector of something in each row. */
  row: string;
  few: SituationName;
  many: SituationName;
}

const rounds = 7;

async function openHome({ openApp }: Bench, situation: SituationName) {
  const app = await openApp({ member: 'lokyi', situation });
  await app.page.getByText('陳樂怡').first().waitFor({ timeout: 60_000 });
  return app;
}

/** How many times longer the screen takes to open with many rows than with few. */
export async function opening(bench: Bench, list: ListScreen): Promise<number> {
  const few = await openHome(bench, list.few);
  const many = await openHome(bench, list.many);
  const times = { few: [] as number[], many: [] as number[] };
  for (let round = 0; round < rounds; round += 1) {
    for (const [which, { page }] of Object.entries({ few, many })) {
      times[which as keyof typeof times].push(await list.open(page));
      await page.evaluate(() => window.phone.pressBack());
      await page.locator(list.row).first().waitFor({ state: 'detached' });
    }
  }
  await few.close();
  await many.close();
  return median(times.many) / median(times.few);
}

const flings = 9;

/**
 * Moves the list as a phone does after a strong flick of the thumb, 3000 points a second at first and ever slower, and
 * gives the milliseconds from each frame to the next.
 */
const fling = () =>
  new Promise<number[]>((resolve) => {
    const list = [...document.querySelectorAll('*')].find(({ scrollHeight }) => scrollHeight > 15_000)!;
    const from = list.scrollTop;
    const gaps: number[] = [];
    const start = performance.now();
    let last = start;
    const next = (now: number) => {
      gaps.push(now - last);
      last = now;
      const seconds = (now - start) / 1000;
      list.scrollTop = from + 1500 * (1 - Math.exp(-2 * seconds));
      if (seconds < 1.5) requestAnimationFrame(next);
      else resolve(gaps.slice(1));
    };
    requestAnimationFrame(next);
  });

/** The share of frames that the page was too busy to draw, in hundredths. */
function missed(gaps: number[]): number {
  const late = gaps.reduce((sum, gap) => sum + Math.max(Math.round((gap * 60) / 1000) - 1, 0), 0);
  return (100 * late) / (gaps.length + late);
}

/** The share of frames missed while flinging through the many rows, once `prepare` has run on the open screen. */
export async function flinging(
  bench: Bench,
  list: ListScreen,
  prepare?: (page: Page) => Promise<void>,
): Promise<number> {
  const { page, close } = await openHome(bench, list.many);
  await list.open(page);
  await prepare?.(page);
  const share = await framesMissed(page);
  await close();
  return share;
}

/** The same for a long list that is on the screen already. */
export async function framesMissed(page: Page): Promise<number> {
  await page.waitForTimeout(1000);
  const shares: number[] = [];
  for (let count = 0; count < flings; count += 1) shares.push(missed(await page.evaluate(fling)));
  return median(shares);
}
