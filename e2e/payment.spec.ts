import type { Page } from '@playwright/test';
import { schoolBus } from '../school/world/notices/samples/fees';
import { accountNamed } from '../school/world/roll';
import { alert } from './support/locators';
import { button, expect, test as base } from './support/notice';

const site = (page: Page) => page.frameLocator('iframe').last();
const siteButton = (page: Page, name: string | RegExp) => site(page).getByRole('button', { name });
const title = (page: Page) => page.getByRole('heading', { name: 'Notice Payment' });
const signInPath = '/api/curl/backend/token_login';
const listPath = '/api/app/school/notice/get_list_by_user';

const test = base.extend<{
  /** From the notice to the payment site. */
  openPayment(): Promise<void>;
}>({
  situation: { who: 'lokyi', notices: [{ ...schoolBus, paidBy: 'sign-in' }] },
  openPayment: async ({ page, openNotice, letTimePass }, provide) => {
    await provide(async () => {
      await openNotice();
      await button(page, 'Proceed to Payment').click();
      await letTimePass(1500);
    });
  },
});

test(
  'the member is signed in on the payment site, pays, and finds the list renewed and a receipt',
  { tag: '@any-school' },
  async ({ page, school, openScreen, openPayment, letTimePass }) => {
    await openPayment();
    await expect(site(page).getByText('HK$1260.00').first()).toBeVisible();
    const signIn = school.received.find(({ path }) => path === signInPath)!;
    expect(signIn.fields.slice(1, 4)).toEqual([
      ['lang', 'english'],
      ['redirect', expect.stringMatching(/^payment\/orders\/\d+-\d+\?lang=english$/)],
      ['app_id', 'PLGOQHG'],
    ]);
    expect(signIn.headers).toMatchObject({ accept: 'text/html', 'accept-language': 'US-en' });

    await siteButton(page, /^Pay HK/).click();
    await expect(alert(page)).toContainText('You have successfully paid');
    const lists = () => school.received.filter(({ path }) => path === listPath).length;
    const before = lists();
    await button(page, 'I Got It').click();
    await letTimePass(2000);
    await expect(title(page)).toHaveCount(0);
    await expect(page.getByText('Paid', { exact: true })).toBeVisible();
    expect(lists()).toBeGreaterThan(before);

    await openScreen('NewNoticeReceipt');
    await expect(page.getByText('$1260.00', { exact: true })).toBeVisible();
  },
);

test('a double tap on "Proceed to Payment" signs in once', async ({ page, school, openNotice, letTimePass }) => {
  await openNotice();
  await button(page, 'Proceed to Payment').evaluate((pay: HTMLElement) => [pay.click(), pay.click()]);
  await letTimePass(2000);
  await expect(siteButton(page, /^Pay HK/)).toBeVisible();
  expect(school.received.filter(({ path }) => path === signInPath)).toHaveLength(1);
});

test('a payment under way is given up only after "Yes", a finished one is left at once', async ({
  page,
  school,
  openPayment,
  pressBack,
  letTimePass,
}) => {
  await openPayment();
  await page.getByRole('button', { name: 'Cancel the payment' }).click();
  await expect(alert(page)).toContainText('Do you confirm to cancel the payment?');
  await button(page, 'No').click();

  const data = { notice_id: '4001', user_id: accountNamed(school.world, 'lokhim').id };
  await page.evaluate((sent) => window.phone.push(sent), { id: 'n', title: 'Notice', body: 'Please sign', data });
  await letTimePass(500);
  await button(page, 'Yes').click();
  await expect(alert(page)).toContainText('Do you confirm to quit?');
  await button(page, 'No').click();
  await letTimePass(3000);

  await siteButton(page, 'PayPal').click();
  await expect(page.getByRole('button', { name: 'Done' })).toBeVisible();

  await button(page, 'Previous page').click();
  await expect(button(page, 'Next page')).toBeEnabled();
  await pressBack();
  await letTimePass(1000);
  await expect(title(page)).toHaveCount(0);
});

test('the payment site opens the payment app and saves its code', async ({ page, openPayment }) => {
  await openPayment();
  await siteButton(page, 'Open the payment app').click();
  await expect.poll(() => page.evaluate(() => window.phone.payments.length)).toBe(1);
  await page.evaluate(() => void (window.phone.paymentApp = false));
  await siteButton(page, 'Open the payment app').click();
  await expect(alert(page)).toContainText('No FPS App is found.');
  await button(page, 'I Got It').click();

  await siteButton(page, 'Save the QR code').click();
  await expect(alert(page)).toContainText('The QR code has been saved');
  await button(page, 'I Got It').click();
  await page.evaluate(() => void (window.phone.galleryRoom = 1));
  await siteButton(page, 'Save the QR code').click();
  await expect(alert(page)).toContainText('The download of the QR code was unsuccessful.');
  await button(page, 'I Got It').click();
  await page.route('**/qr.png', (route) => route.fulfill({ status: 404 }));
  await siteButton(page, 'Save the QR code').click();
  await expect(alert(page)).toContainText('The download of the QR code was unsuccessful.');
  expect(await page.evaluate(() => window.phone.gallery)).toMatchObject([{ kind: 'photo', album: 'ZurerAzirad' }]);
});

test('only pages of the payment site can end the payment', async ({ page, school, openPayment, letTimePass }) => {
  const offer = `An offer <script>ReactNativeWebView.postMessage('{"action":"success"}')</script>`;
  await page.route('http://elsewhere.example/**', (route) =>
    route.fulfill({ contentType: 'text/html', headers: { 'access-control-allow-origin': '*' }, body: offer }),
  );
  await openPayment();
  const link = site(page).getByRole('link', { name: 'Cancel and pay later' });
  await link.evaluate((element: HTMLAnchorElement) => (element.href = 'http://elsewhere.example/offer'));
  await link.click();
  await expect(site(page).getByText('An offer')).toBeVisible();
  await letTimePass(1000);
  await expect(title(page)).toBeVisible();

  await button(page, 'Previous page').click();
  await siteButton(page, 'I have paid').click();
  await expect(title(page)).toHaveCount(0);
  expect(school.world.notices[0]!.standings.get('2101')!.payment).toBe('SUCCESS');
});

test('a dead connection is told and tried again; a wallet that comes back reloads the page', async ({
  page,
  school,
  openPayment,
  letTimePass,
}) => {
  school.goWrong(signInPath, 'no answer', 1);
  await openPayment();
  await expect(page.getByText('The page could not be loaded.')).toBeVisible();
  await button(page, 'Try Again').click();
  await letTimePass(1000);
  await expect(siteButton(page, /^Pay HK/)).toBeVisible();

  const returned = 'zurerazirad://safepay/?samplewallet&TRADE_FINISHED&success';
  const reloaded = page.waitForRequest(/\/payment\/orders\//);
  await page.evaluate((link) => window.phone.openLink(link), returned);
  await expect(page.getByText('Loading...')).toBeVisible();
  await letTimePass(1000);
  expect((await reloaded).method()).toBe('GET');
  await expect(siteButton(page, /^Pay HK/)).toBeVisible();
  await expect(page.getByText('Loading...')).toHaveCount(0);
  await expect(button(page, 'Previous page')).toBeDisabled();
});
