import type { Page } from '@playwright/test';
import { currentScreen, expect, test, tile } from './support';

/** The names of what Tab reaches, on one round through the page. */
async function tabStops(page: Page): Promise<string[]> {
  const names = new Set<string>();
  for (let presses = 0; presses < 40; presses += 1) {
    await page.keyboard.press('Tab');
    const name = await page.evaluate(() => {
      const element = document.activeElement;
      return element === document.body ? '' : (element?.getAttribute('aria-label') ?? element?.textContent ?? '');
    });
    if (name !== '') names.add(name);
  }
  return [...names];
}

test('the keyboard reaches only what is in sight, and a dialog takes the focus', async ({
  page,
  openHome,
  openScreen,
}) => {
  await openHome();
  expect(await tabStops(page)).not.toContain('LOGOUT');
  await page.getByRole('button', { name: 'Menu' }).click();
  expect(await tabStops(page)).toContain('LOGOUT');
  await page.getByText('LOGOUT').click();
  const dialog = page.getByRole('alertdialog');
  await expect(page.locator(':focus').filter({ has: dialog })).toHaveCount(1);
  const buttons = await dialog.getByRole('button').allTextContents();
  expect(await tabStops(page)).toEqual(expect.arrayContaining(buttons));
  expect(await tabStops(page)).not.toContain('LOGOUT');
  await dialog.getByRole('button', { name: /^(No|Cancel)$/ }).click();

  await openScreen('Account');
  const stops = await tabStops(page);
  expect(stops).toContain('Back');
  expect(stops.filter((name) => /^(LOGOUT|Menu|Notice)/.test(name))).toEqual([]);
});

test("the browser's Back button and Escape are the back key", async ({ page, openHome, letTimePass }) => {
  await openHome();
  await tile(page, 'Notice').click();
  await letTimePass(1500);
  await page.keyboard.press('Escape');
  await expect.poll(() => currentScreen(page)).toBe('MainScreen');
  await letTimePass(1500);
  await tile(page, 'Notice').click();
  expect(await currentScreen(page)).toBe('NewNoticeList');

  await page.evaluate(() => history.back());
  await expect.poll(() => currentScreen(page)).toBe('MainScreen');
  await page.evaluate(() => history.back());
  await page.getByRole('alertdialog').getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('The app has closed.')).toBeVisible();
  await page.getByRole('button', { name: 'Open it again' }).click();
  await expect(page.getByText('The app has closed.')).toHaveCount(0);
});

test("a phone's browser gets the app itself, a wide window the frame of a phone", async ({ page, school }) => {
  await page.goto(school.address);
  await expect(page.locator('#root')).toBeAttached();
  await page.setViewportSize({ width: 1200, height: 900 });
  await page.goto(school.address, { waitUntil: 'commit' });
  await expect(page.locator('aside')).toContainText('User code newchild, school code maple');
});
