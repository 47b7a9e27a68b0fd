/*
 * Measures the lists of videos and of people: frames missed while flinging, and the time to redraw
 * one bookmark in a long list against a short one. `listScreen` supplies the opening step and the
 * row selector that both lists share; the spread objects add the amounts of data. People arrive in
 * pages, so `loadEverybody` fetches them all before the flinging is measured.
 */
import type { Page } from '@playwright/test';
import { type Bench, type Measure, median } from './bench';
import { flinging, type ListScreen, openHome } from './shared/lists';

/** A screen that can be used once a row shows and the busy overlay has gone. */
const listScreen = (route: 'VideoList' | 'MemberList', rowId: string): Pick<ListScreen, 'open' | 'row'> => ({
  async open(page) {
    const start = performance.now();
    await page.evaluate((name) => window.rootComponent.state.navigator?.navigate(name, {}), route);
    await page.getByTestId(rowId).first().waitFor();
    // Waiting for `detached` also succeeds at once if no overlay is there.
    await page.getByTestId('busy').waitFor({ state: 'detached' });
    return performance.now() - start;
  },
  row: `[data-testid=${rowId}]`,
});

const videos = { ...listScreen('VideoList', 'video'), few: { videos: 20 }, many: { videos: 1000 } };
const people = { ...listScreen('MemberList', 'person'), few: {}, many: { listedPupils: 480 } };

/** Scrolls to the end until the page after the last has come, and back to the top. */
async function loadEverybody(page: Page): Promise<void> {
  let isLoaded = false;
  // Listening starts before the first scroll, so the request cannot slip by. With 480 pupils
  // listed, offset 480 asks for what comes after the last of them.
  page.on('requestfinished', (request) => (isLoaded ||= request.postData()?.includes('offset=480') === true));
  const list = await page
    .locator(people.row)
    .first()
    .evaluateHandle((cell: HTMLElement) => {
      // Climbs from a row to the nearest ancestor that scrolls vertically, since that is the
      // element to move.
      while (getComputedStyle(cell).overflowY !== 'auto') cell = cell.parentElement!;
      return cell;
    });
  // Each page that arrives makes the list longer, so the end has to be sought again until the last
  // request is through.
  while (!isLoaded) {
    await list.evaluate((node) => (node.scrollTop = node.scrollHeight));
    await page.waitForTimeout(200);
  }
  await list.evaluate((node) => (node.scrollTop = 0));
}

/** Gives the milliseconds from a tap on the first bookmark until its other glyph is drawn. */
const toggle = (page: Page): Promise<number> =>
  page.evaluate(async () => {
    const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    const button = document.querySelector<HTMLElement>('[data-testid=video] [aria-label*="收藏"]')!;
    const glyph = button.textContent;
    const start = performance.now();
    button.click();
    // The glyph is compared with the one before the tap, so this works for setting a bookmark and
    // for removing it.
    while (button.textContent === glyph) await nextFrame();
    await nextFrame();
    return performance.now() - start;
  });

async function bookmarking(bench: Bench, situation: ListScreen['many']): Promise<number> {
  const { page, close } = await openHome(bench, situation);
  await videos.open(page);
  await page.waitForTimeout(1000);
  const times: number[] = [];
  // The same bookmark is flipped 21 times, on and off by turns; the median is the 11th of the
  // sorted times, so a few slow rounds do not count.
  for (let round = 0; round < 21; round += 1) times.push(await toggle(page));
  await close();
  return median(times);
}

export const measure: Measure = async (bench) => [
  {
    what: 'frames missed while flinging through 1000 videos',
    value: await flinging(bench, videos),
    unit: '%',
    atMost: 5,
  },
  {
    what: 'frames missed while flinging through 480 people',
    value: await flinging(bench, people, loadEverybody),
    unit: '%',
    atMost: 5,
  },
  {
    what: "redrawing a video's bookmark among 1000, beside 20",
    value: (await bookmarking(bench, videos.many)) / (await bookmarking(bench, videos.few)),
    unit: 'times',
    atMost: 2,
  },
];
