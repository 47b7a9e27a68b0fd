import type { Page } from '@playwright/test';
import { currentScreen, expect, sentFields, test as base, tile } from './support';
import { leaveApp } from './support/attendance';
import { button } from './support/notice';
import { pullDown } from './support/touch';

const path = '/api/app/school/notice/get_user_receipt_list';

const test = base.extend<{ openReceipts(): Promise<void> }>({
  openReceipts: async ({ page, openHome, letTimePass }, provide) =>
    provide(async () => {
      if (page.url() === 'about:blank') await openHome();
      await tile(page, 'Payment History').click();
      await letTimePass(1000);
    }),
});

test.use({
  situation: {
    receipts: [
      {
        no: 'A1',
        daysAgo: 9,
        items: [
          ['Textbook', 68, 3],
          ['Pens (12)', 35],
        ],
        discount: 1,
        provider: 'FPS',
      },
      { no: 'B2', daysAgo: 40, items: [['Bus', 850]], withoutFile: true },
      { no: '../../C3', daysAgo: 374, items: [['BOOK FEE', 100]], discount: 0.5 },
    ],
  },
});

const all = ['A1', 'B2', '../../C3'];

/** The numbers of the receipts from top to bottom; those of open cards with a "+". */
const listed = (page: Page) =>
  page
    .getByRole('button', { name: /^(View|Hide) Details/ })
    .evaluateAll((nodes) =>
      nodes
        .toSorted((one, other) => one.getBoundingClientRect().top - other.getBoundingClientRect().top)
        .map(({ ariaLabel }) => ariaLabel!.replace('View Details: ', '').replace('Hide Details: ', '+')),
    );

const card = (page: Page, number: string) => page.getByTestId('receipt').filter({ hasText: number });
const field = (page: Page) => page.getByPlaceholder('Separates keywords by space');
const viewed = (page: Page) => page.evaluate(() => window.rootComponent.state.navigator!.params);

test(
  'receipts open to their items, and are found by month',
  { tag: '@any-school' },
  async ({ page, school, openReceipts, letTimePass }) => {
    await openReceipts();
    expect(sentFields(school, path)).toEqual(['accessToken=<lokyi>', 'limit=9999', 'offset=0', 'checksum=']);
    expect(await listed(page)).toEqual(all);
    await expect(card(page, 'A1')).toContainText('05JAN2026陳樂怡楓林里幼稚園A1SUCCESS$238.00FPS');

    await button(page, 'View Details: A1').click();
    await expect(card(page, 'A1')).toContainText(
      'PAYMENT DETAILSTextbookQty: 3 x $68.00$204.00Pens (12)Qty: 1 x $35.00$35.00Exemption($1.00)Total$238.00',
    );
    await button(page, 'View Details: ../../C3').click();
    await expect(card(page, 'C3')).toContainText('$100.00Total$99.50');
    await button(page, 'Hide Details: A1').click();

    await button(page, 'All Receipts').click();
    const sheet = page.getByRole('dialog', { name: 'Please select month' });
    await expect(sheet.getByRole('button')).toHaveText(['All Receipts', '2026-01', '2025-12', '2025-01', 'Cancel']);
    await button(page, 'Cancel').click();
    expect(await listed(page)).toEqual(['A1', 'B2', '+../../C3']);
    await button(page, 'All Receipts').click();
    await button(page, '2025-01').click();
    await letTimePass(100);
    expect(await listed(page)).toEqual(['../../C3']);

    school.world.receipts.pop();
    await pullDown(page);
    await letTimePass(2000);
    await expect(page.getByText('No Receipt')).toBeVisible();
    await button(page, '2025-01').click();
    await expect(sheet.getByRole('button')).toHaveText(['All Receipts', '2026-01', '2025-12', 'Cancel']);
    await button(page, 'All Receipts').click();
    await letTimePass(100);
    expect(await listed(page)).toEqual(['A1', 'B2']);
  },
);

test('keywords apply when the typing ends, and are highlighted', async ({ page, openReceipts, letTimePass }) => {
  await openReceipts();
  const highlights = async () => (await page.getByTestId('highlight').allTextContents()).sort();
  await field(page).fill(' Book');
  await letTimePass(1000);
  await expect(button(page, 'All Receipts')).toHaveCount(0);
  expect(await listed(page)).toEqual(all);
  await field(page).press('Enter');
  await letTimePass(600);
  expect(await listed(page)).toEqual(['+A1', '+../../C3']);
  expect(await highlights()).toEqual(['BOOK', 'book']);
  await expect(page.getByTestId('highlight').first()).toHaveCSS('background-color', 'rgb(190, 247, 74)');

  await page.getByTestId('keywords').click();
  await page.keyboard.type('(');
  await expect(field(page)).toHaveValue('Book (');
  await field(page).blur();
  await letTimePass(100);
  await expect(page.getByTestId('keywords').locator('div')).toHaveText(['Book', '(']);
  expect(await highlights()).toEqual(['(', 'BOOK', 'book']);

  await button(page, 'Clear the keywords').click();
  await letTimePass(100);
  await expect(field(page)).toBeFocused();
  await expect(field(page)).toHaveValue('');
  expect(await listed(page)).toEqual(all);
});

test('a PDF opens from a local copy, from its url when the download fails, and not after Back', async ({
  page,
  school,
  openReceipts,
  letTimePass,
  pressBack,
}) => {
  await openReceipts();
  await button(page, 'Receipt PDF: B2').click();
  await expect(page.getByRole('alertdialog')).toContainText('Receipt PDF has not been generated yet');
  await button(page, 'I Got It').click();

  await button(page, 'Receipt PDF: ../../C3').click();
  await letTimePass(1000);
  expect(await currentScreen(page)).toBe('PDFViewer');
  expect(await viewed(page)).toEqual({ pdfUrl: expect.stringMatching(/^file:.*\/\.{4}C3\.pdf$/), isDownload: true });
  await pressBack();

  await page.route('**/receipts/0.pdf', (route) => route.fulfill({ status: 500 }), { times: 1 });
  await button(page, 'Receipt PDF: A1').click();
  await letTimePass(1000);
  expect(await viewed(page)).toEqual({ pdfUrl: `${school.address}/receipts/0.pdf`, isDownload: true });
  await pressBack();

  const release = school.hold('/receipts/0.pdf');
  await button(page, 'Receipt PDF: A1').click();
  await expect(page.getByText('Download Progress')).toBeVisible();
  await pressBack();
  release();
  await letTimePass(1000);
  expect(await currentScreen(page)).toBe('MainScreen');
});

test('without a response the receipts stay; a refusal ends in "No Receipt", and a pull brings them', async ({
  page,
  school,
  openReceipts,
  letTimePass,
}) => {
  await openReceipts();
  const pull = async () => {
    await pullDown(page);
    await letTimePass(2000);
    await expect(page.getByTestId('busy').or(page.getByRole('progressbar'))).toHaveCount(0);
  };
  for (const fault of ['no answer', 'no JSON'] as const) {
    school.goWrong(path, fault);
    await pull();
    expect(await listed(page)).toEqual(all);
  }
  school.goWrong(path, { result: 21 });
  await pull();
  await expect(page.getByText('No Receipt')).toBeVisible();
  school.goRight();
  await pull();
  expect(await listed(page)).toEqual(all);
});

test('a return finds a PDF that has been made meanwhile, and leaves the open cards and the month', async ({
  page,
  school,
  openReceipts,
  letTimePass,
}) => {
  await openReceipts();
  await button(page, 'All Receipts').click();
  await button(page, '2025-12').click();
  await letTimePass(100);
  await button(page, 'View Details: B2').click();
  school.world.receipts[1]!.withoutFile = false;
  await leaveApp(page, () => letTimePass(60_000));
  await letTimePass(1000);
  expect(await listed(page)).toEqual(['+B2']);
  await button(page, 'Receipt PDF: B2').click();
  await letTimePass(1000);
  expect(await currentScreen(page)).toBe('PDFViewer');
});

test('leaving, or a switch of member, while the receipts load leaves no overlay', async ({
  page,
  school,
  openReceipts,
  pressBack,
  letTimePass,
}) => {
  const switchMember = async () => {
    await page.evaluate(() =>
      window.rootComponent._globalSwapAccount(window.rootComponent.state.asyncMemberStorage[1]!.display_id),
    );
    await letTimePass(3000);
  };
  const release = school.hold(path);
  for (const leave of [pressBack, switchMember]) {
    await openReceipts();
    await expect(page.getByText('Getting data, please wait...')).toBeVisible();
    await expect(page.getByTestId('busy')).toBeVisible();
    await leave();
    expect(await currentScreen(page)).toBe('MainScreen');
    await expect(page.getByTestId('busy')).toHaveCount(0);
  }
  release();
  await openReceipts();
  expect(sentFields(school, path)[0]).toBe('accessToken=<lokhim>');
  await expect(card(page, 'A1')).not.toContainText('陳樂怡');
});

test.describe('with one receipt', () => {
  test.use({ situation: { receipts: [{ daysAgo: 1, items: [['Bus', 850]] }] } });

  for (const [part, only] of Object.entries({ items: /\.item(\.|$)/, 'other fields': /^(?!.*\.item(\.|$))/ })) {
    test(`the list survives odd ${part}`, async ({ page, openHome, openScreen, trySpoiltResponses }) => {
      await openHome();
      const open = async () => {
        await openScreen('NewNoticeReceipt');
        for (const details of await page.getByRole('button', { name: /^View Details/ }).all()) await details.click();
      };
      await trySpoiltResponses(path, open, { only });
    });
  }
});
