/*
 * Measures the payment history: opening it with 1000 receipts against 20, and flinging through it
 * after a search has matched every receipt, which makes the rows heavier to draw.
 */
import type { Page } from '@playwright/test';
import type { Measure } from './bench';
import { flinging, type ListScreen, opening } from './shared/lists';

/** Gives the milliseconds until the first receipts can be seen and the busy overlay has gone. */
const open = (page: Page): Promise<number> =>
  page.evaluate(async () => {
    const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    const shows = (id: string) => document.querySelector(`[data-testid=${id}]`) !== null;
    const start = performance.now();
    window.rootComponent.state.navigator?.navigate('NewNoticeReceipt', {});
    // Both conditions are needed: rows may be in the document while the overlay still covers them,
    // and before the first row a missing overlay proves nothing.
    while (!shows('receipt') || shows('busy')) await nextFrame();
    await nextFrame();
    return performance.now() - start;
  });

const list: ListScreen = { open, row: '[data-testid=receipt]', few: '20 receipts', many: '1000 receipts' };

/** Every receipt has a book among its items. */
async function findAll(page: Page): Promise<void> {
  await page.getByRole('textbox').fill('book 校');
  await page.getByRole('textbox').blur();
  // The highlight shows that the search has taken effect; waiting for the overlay alone could
  // succeed before the search begins.
  await page.getByTestId('highlight').first().waitFor();
  await page.getByTestId('busy').waitFor({ state: 'detached' });
}

export const measure: Measure = async (bench) => [
  {
    what: 'opening the payment history with 1000 receipts, beside 20',
    value: await opening(bench, list),
    unit: 'times',
    atMost: 2,
  },
  {
    what: 'frames missed while flinging through them, all open and highlighted',
    value: await flinging(bench, list, findAll),
    unit: '%',
    atMost: 5,
  },
];
