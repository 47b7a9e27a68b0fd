import type { Locator, Page } from '@playwright/test';
import { words } from '../school/world/words';
import type { NoticeSeed } from '../school/world/notices/seed';
import { currentScreen } from './support';
import { alert } from './support/locators';
import { button, expect, test } from './support/notice';

const frame = (page: Page) => page.frameLocator('iframe').last();
const opened = (page: Page) => page.evaluate(() => window.phone.openedLinks);

/** What a careless or malicious editor could write: it tries for the app's storage and the page around it. */
const curious = `
  <h1>Farm day</h1>
  <p><a href="https://farm.example/visit" target="_blank">The farm</a></p>
  <p><a href="wallet://pay">A wallet</a></p>
  <p><a href="tel:+852 2345 6789">Call us</a> or <a href="mailto:farm@farm.example">write</a></p>
  <p id="found"></p>
  <div style="height: 3000px">A long letter</div>
  <button onclick="ReactNativeWebView.postMessage(JSON.stringify({ url: 'https://farm.example/map' }))">Map</button>
  <script>
    const attempts = [() => localStorage.length, () => document.cookie, () => parent.phone, () => top.document.title];
    const found = attempts.map((attempt) => { try { return attempt() } catch { return 'refused' } });
    document.getElementById('found').textContent = found.join();
    for (const text of ['{', 'null', '[]', '{"height":"x"}', '{"url":7}', '{"url":"mailto:a@b.example"}', '{"src":"file:///documents/a.jpg"}'])
      ReactNativeWebView.postMessage(text);
  </script>
  <p>See you there</p>`;

const notice: NoticeSeed = { title: words('農場', '农场', 'Farm'), body: words(curious, curious, curious) };
test.use({ situation: { who: 'lokyi', notices: [notice] } });

test("a notice's content is as high as it needs, leads out of the app, and reaches nothing in it", async ({
  page,
  openNotice,
  letTimePass,
}) => {
  await openNotice();
  await expect(frame(page).locator('#found')).toHaveText('refused,refused,refused,refused');
  await letTimePass(1500);
  await expect.poll(async () => (await page.locator('iframe').boundingBox())!.height).toBeGreaterThan(3000);
  const bottomOf = async (part: Locator) => part.boundingBox().then((box) => box!.y + box!.height);
  expect(await bottomOf(frame(page).getByText('See you there'))).toBeLessThan(await bottomOf(page.locator('iframe')));

  await expect(page.locator('iframe')).toHaveAttribute('title', 'Farm');
  expect(await currentScreen(page)).toBe('NewNoticeContent');

  await frame(page).getByRole('link', { name: 'A wallet' }).click();
  await expect(alert(page)).toHaveCount(0);
  await frame(page).getByRole('link', { name: 'Call us' }).click();
  await expect(alert(page)).toContainText('Do you open the link?');
  await button(page, 'No').click();
  await frame(page).getByRole('link', { name: 'write' }).click();
  await button(page, 'Yes').click();
  await frame(page).getByRole('link', { name: 'The farm' }).click();
  await expect.poll(() => opened(page)).toEqual(['mailto:farm@farm.example', 'https://farm.example/visit']);
  await expect(frame(page).getByText('A long letter')).toBeVisible();

  await button(page, 'Fullscreen').click();
  await expect(page.getByRole('heading', { name: 'Notice Content Fullscreen' })).toBeVisible();
  await frame(page).getByRole('button', { name: 'Map' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Please choose how to open the link.');
  await button(page, 'External Browser').click();
  expect(await opened(page).then((urls) => urls.at(-1))).toBe('https://farm.example/map');
  await frame(page).getByRole('button', { name: 'Map' }).click();
  await button(page, 'Internal Browser').click();
  await expect(page.getByRole('heading', { name: 'In-App Browser' })).toBeVisible();
});

test('a page that cannot be loaded says so, and is tried again', async ({ page, school, openHome, openScreen }) => {
  await openHome({ member: 'mswong' });
  const agreement = { url: `${school.address}/agreement/zurerazirad_privacy_english.html`, title: '' };
  for (const [name, params, pages] of [
    ['UserAgreement', agreement, '**/agreement/*'],
    ['NewNoticeReportNoticeList', {}, '**/notice-report?*'],
  ] as const) {
    await page.route(pages, (route) => route.abort(), { times: 1 });
    await openScreen(name, params);
    await expect(page.getByText('The page could not be loaded.')).toBeVisible();
    await button(page, 'Try Again').click();
    await expect(frame(page).getByRole('heading').first()).toBeVisible();
  }
});

test('the browser in the app has a history of its own, the title of its page, and follows the phone', async ({
  page,
  openScreen,
  pressBack,
  letTimePass,
}) => {
  await page.route('http://farm.example/**', (route) => {
    const body = route.request().url().endsWith('/map')
      ? 'Turn left at the pond'
      : '<title>Green Farm</title><a href="/map">How to find us</a>';
    const headers = { 'access-control-allow-origin': '*' };
    return route.fulfill({ contentType: 'text/html', headers, body });
  });
  const turning = () => page.evaluate(() => window.phone.turning);
  await openScreen('InAppBrowser', { url: 'http://farm.example/', title: '' });
  await expect(page.getByRole('heading', { name: 'Green Farm' })).toBeVisible();
  await expect(button(page, 'Previous page')).toBeDisabled();
  expect(await turning()).toBe('free');

  await frame(page).getByRole('link').click();
  await expect(frame(page).getByText('Turn left at the pond')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Green Farm' })).toBeVisible();
  await button(page, 'Previous page').click();
  await button(page, 'Next page').click();
  await expect(frame(page).getByText('Turn left at the pond')).toBeVisible();

  await pressBack();
  await letTimePass(1000);
  await expect(page.locator('iframe')).toHaveCount(0);
  expect(await turning()).toBe('portrait');
});
