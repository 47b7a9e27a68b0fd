/*
 * Measures how opening the list of notices scales from 20 to 1000, and how smoothly the long list
 * scrolls. Both measurements share one description of the screen, whose row selector is also what
 * `openList` waits for.
 */
import type { Page } from '@playwright/test';
import type { Measure } from './bench';
import { flinging, type ListScreen, opening } from './shared/lists';

/** Opens the list from the home screen; gives the milliseconds until its first notices can be seen. */
const openList = (page: Page): Promise<number> =>
  page.evaluate(async () => {
    const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    const start = performance.now();
    window.rootComponent.state.navigator?.navigate('NewNoticeList', {});
    while (!document.querySelector('[aria-pressed]')) await nextFrame();
    // The element is in the document now but perhaps not painted yet; one more frame covers that.
    await nextFrame();
    return performance.now() - start;
  });

const list: ListScreen = { open: openList, row: '[aria-pressed]', few: '20 notices', many: '1000 notices' };

export const measure: Measure = async (bench) => [
  {
    what: 'opening the list of 1000 notices, beside one of 20',
    value: await opening(bench, list),
    unit: 'times',
    atMost: 2,
  },
  { what: 'frames missed while flinging through it', value: await flinging(bench, list), unit: '%', atMost: 5 },
];
