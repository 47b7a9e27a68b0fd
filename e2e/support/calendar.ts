import { expect, type Page } from '@playwright/test';
import { drag } from './touch';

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
