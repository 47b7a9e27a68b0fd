import { expect, type Locator, type Page } from '@playwright/test';

export const button = (within: Page | Locator, name: string | RegExp): Locator =>
  within.getByRole('button', { name, exact: true });

/** Of several with that name the last, which is that of the screen on top. */
export const lastButton = (page: Page, name: string | RegExp): Locator => button(page, name).last();

export const busy = (page: Page): Locator => page.getByTestId('busy');

export const alert = (page: Page): Locator => page.getByRole('alertdialog');

export const answer = (page: Page, name: string): Promise<void> => button(alert(page).last(), name).click();

/** The open alert says this; then one of its buttons is tapped. */
export async function acknowledge(page: Page, message: string | RegExp, name = 'I Got It'): Promise<void> {
  await expect(alert(page)).toContainText(message);
  await alert(page).getByRole('button', { name }).click();
}

/** Opens a sheet by its button and chooses from it. */
export async function choose(page: Page, opener: string | RegExp, option: string): Promise<void> {
  await button(page, opener).click();
  await button(page.getByRole('dialog'), option).click();
}

/** The texts of a list's rows from top to bottom. */
export const rowTexts = (rows: Locator): Promise<string[]> =>
  rows.evaluateAll((nodes) =>
    (nodes as HTMLElement[]).map((node) => node.innerText.replace(/[\s\uE000-\uF8FF]+/g, ' ').trim()),
  );

/** The horizontal middles of some cells, in whole points. */
export const middles = (cells: Locator): Promise<number[]> =>
  cells.evaluateAll((nodes) =>
    nodes.map((node) => node.getBoundingClientRect()).map(({ left, width }) => Math.round(left + width / 2)),
  );
