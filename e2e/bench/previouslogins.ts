/*
 * Compares opening the list of previous sign-ins with 500 entries against 5. The entries are
 * written straight into the page's storage before each opening, so a single signed-in page serves
 * all rounds.
 */
import type { Page } from '@playwright/test';
import { type Measure, median } from './bench';

/**
 * Odd, so the median is the fourth of the seven sorted times.
 */
const rounds = 7;

/** Stores so many copies of the member's own sign-in, and gives the milliseconds until their list can be seen. */
async function openList(page: Page, entries: number): Promise<number> {
  const time = await page.evaluate(async (length) => {
    const key = 'zurerAziradPreviousLogins';
    const [own] = JSON.parse(localStorage.getItem(key)!) as object[];
    // Copies get ids from 0 on, so no two entries share one. The first entry stays a usable sample
    // for the next round.
    localStorage.setItem(key, JSON.stringify(Array.from({ length }, (_, id) => ({ ...own, id }))));
    const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    const start = performance.now();
    window.rootComponent.state.navigator?.navigate('PreviousLogins');
    while (!document.querySelector('[data-testid=previous-login]')) await nextFrame();
    await nextFrame();
    return performance.now() - start;
  }, entries);
  await page.evaluate(() => window.phone.pressBack());
  // A row left from this round would end the next round's wait at once.
  await page.getByTestId('previous-login').first().waitFor({ state: 'detached' });
  return time;
}

export const measure: Measure = async ({ openApp }) => {
  const { page, close } = await openApp({ member: 'lokyi' });
  await page.getByText('陳樂怡').first().waitFor({ timeout: 60_000 });
  // The sign-in must be in the storage first, as `openList` copies it and fails without it.
  await page.waitForFunction(() => localStorage.getItem('zurerAziradPreviousLogins'));
  const few: number[] = [];
  const many: number[] = [];
  for (let round = 0; round < rounds; round += 1) {
    few.push(await openList(page, 5));
    many.push(await openList(page, 500));
  }
  await close();
  const value = median(many) / median(few);
  return [{ what: 'opening 500 previous sign-ins, beside 5', value, unit: 'times', atMost: 2 }];
};
