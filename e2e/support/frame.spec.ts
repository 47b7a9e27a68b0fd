import { expect, test } from '.';

test.describe('in a wide window', () => {
  test.use({ viewport: { width: 1280, height: 700 }, isMobile: false });

  test('the app stands in the frame of a phone and plays what the page chooses', async ({ page, school }) => {
    await page.goto(`${school.address}/?os=ios`);
    const app = page.frameLocator('iframe').locator('html');
    const playing = () => app.evaluate(() => [innerWidth, innerHeight, location.search]);
    await expect.poll(playing).toEqual([390, 844, '?os=ios']);

    await page.getByLabel('Edition').selectOption('KV_APP');
    await expect.poll(playing).toEqual([390, 844, '?os=ios&edition=KV_APP']);
    await expect(page).toHaveURL(/\/frame\?os=ios&edition=KV_APP$/);

    const mailbox = page.getByRole('link', { name: 'The mailbox' });
    await expect(mailbox).not.toBeInViewport();
    await page.getByText('Sign in as').hover();
    await page.mouse.wheel(0, 500);
    await expect(mailbox).toBeInViewport({ ratio: 1 });
  });
});

test('a phone in either position gets the app itself', async ({ page, school }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await page.goto(`${school.address}/?os=ios`);
  await expect(page).toHaveURL(/\/\?os=ios$/);
  await expect(page.locator('iframe')).toHaveCount(0);
});
