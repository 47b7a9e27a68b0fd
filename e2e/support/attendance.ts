import { expect, type Locator, type Page } from '@playwright/test';
import { drag } from './touch';

export const attendance = '/api/app/school/attendance';

/** The ways in which a call fails. */
export const faults = [{ result: 0 }, 'no JSON', 'no answer'] as const;

export const button = (within: Page | Locator, name: string | RegExp): Locator =>
  within.getByRole('button', { name, exact: true });

export const alert = (page: Page): Locator => page.getByRole('alertdialog');

export const answer = (page: Page, name: string): Promise<void> => button(alert(page).last(), name).click();

/** Opens a sheet by its button and chooses from it. */
export async function choose(page: Page, opener: string | RegExp, option: string): Promise<void> {
  await button(page, opener).click();
  await button(page.getByRole('dialog'), option).click();
}

/** Swipes the calendar to the month before or after, and waits until the page has settled, which takes real time. */
export async function swipeTo(page: Page, month: string): Promise<void> {
  const title = page.getByTestId('calendarBox').getByText(/^\d{4}-\d\d$/);
  const [from, to] = month < (await title.innerText()) ? [40, 360] : [360, 40];
  await drag(page, [from, 200], [to, 200]);
  await expect(title).toHaveText(month);
}

/** The days of a month that have a dot, each with the dot's colour. */
export const dots = (page: Page, month: string): Promise<Record<string, string>> =>
  page
    .locator(`[aria-label^="${month}-"]`)
    .evaluateAll((days) =>
      Object.fromEntries(
        days
          .map((day) => [day.textContent, getComputedStyle(day.firstElementChild!.lastElementChild!).backgroundColor])
          .filter(([, color]) => color !== 'rgba(0, 0, 0, 0)'),
      ),
    );

/** The texts of a list's rows from top to bottom: recycled rows stand in the page in any order. */
export const rowTexts = (rows: Locator): Promise<string[]> =>
  rows.evaluateAll((nodes) =>
    (nodes as HTMLElement[])
      .sort((one, other) => one.getBoundingClientRect().top - other.getBoundingClientRect().top)
      .map((node) => node.innerText.replace(/[\s\uE000-\uF8FF]+/g, ' ').trim()),
  );

/** The horizontal middles of some cells, in whole points. */
export const middles = (cells: Locator): Promise<number[]> =>
  cells.evaluateAll((nodes) =>
    nodes.map((node) => node.getBoundingClientRect()).map(({ left, width }) => Math.round(left + width / 2)),
  );

/** Switches to another account of the person while a screen is open, as a push for that child does. */
export const switchTo = (page: Page, login: string): Promise<void> =>
  page.evaluate((passport) => {
    const app = window.rootComponent;
    app._globalSwapAccount(app.state.asyncMemberStorage.find((member) => member.passport === passport)!.display_id);
  }, login);
