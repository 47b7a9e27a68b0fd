import type { Page } from '@playwright/test';
import type { Situation, SituationName } from '../../../school/world/situations';
import { type Bench, median } from '../bench';

/** A screen with a long list. */
export interface ListScreen {
  /** Opens it from the home screen; gives the milliseconds until it can be used. */
  open(page: Page): Promise<number>;
  /** The selector of something in each row. */
  row: string;
  few: SituationName | Situation;
  many: SituationName | Situation;
  /** Who opens it; Lok Yi's parent when absent. */
  member?: { login: string; name: string };
  /** Fewer than the usual nine, for a list that would end before them. */
  flings?: number;
  /** The selector of a list that grows only as it is scrolled; any other is known by its height. */
  scroller?: string;
}

const rounds = 7;

export async function openHome(
  { openApp }: Bench,
  situation: SituationName | Situation,
  member = { login: 'lokyi', name: '陳樂怡' },
) {
  const app = await openApp({ member: member.login, situation });
  await app.page.getByText(member.name).first().waitFor({ timeout: 60_000 });
  return app;
}

/** How many times longer the screen takes to open with many rows than with few. */
export async function opening(bench: Bench, list: ListScreen): Promise<number> {
  const few = await openHome(bench, list.few, list.member);
  const many = await openHome(bench, list.many, list.member);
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

/**
 * Moves the list as a phone does after a strong flick of the thumb, 3000 points a second at first and ever slower, and
 * gives the milliseconds from each frame to the next.
 */
const fling = (scroller: string | undefined) =>
  new Promise<number[]>((resolve) => {
    const list = [...document.querySelectorAll(scroller ?? '*')].find(
      ({ scrollHeight }) => scroller || scrollHeight > 5_000,
    )!;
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
export function missed(gaps: number[]): number {
  const late = gaps.reduce((sum, gap) => sum + Math.max(Math.round((gap * 60) / 1000) - 1, 0), 0);
  return (100 * late) / (gaps.length + late);
}

/** The share of frames missed while flinging through the many rows, once `prepare` has run on the open screen. */
export async function flinging(
  bench: Bench,
  list: Omit<ListScreen, 'few' | 'row'>,
  prepare?: (page: Page) => Promise<void>,
): Promise<number> {
  const { page, close } = await openHome(bench, list.many, list.member);
  await list.open(page);
  await prepare?.(page);
  const share = await framesMissed(page, list.flings, list.scroller);
  await close();
  return share;
}

/** The same for a long list that is on the screen already. */
export async function framesMissed(page: Page, flings = 9, scroller?: string): Promise<number> {
  await page.waitForTimeout(1000);
  const shares: number[] = [];
  for (let count = 0; count < flings; count += 1) shares.push(missed(await page.evaluate(fling, scroller)));
  return median(shares);
}
