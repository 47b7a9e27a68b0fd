/*
 * Follows a scanned book from the camera through an online lookup into a stored export list, and
 * on to a shared workbook. The openScanner and scan fixtures start the screen and feed codes to
 * the simulated phone. Added results are kept in localStorage under one key, which survives a
 * reload and supplies the export, so tests seed or read that key directly. The rest covers failed
 * lookups, a full storage, a tablet and a refused camera.
 */
import type { Page } from '@playwright/test';
import { volumes } from '../school/sites/bookSearch';
import { currentScreen, expect, type Opening, requestsTo, test as base } from './support';
import { alert, answer, button } from './support/locators';
import { opened, shown } from './support/media';
import { readWorkbook } from './support/workbook';

const key = 'zurerAziradBookImportList';
const search = '/books/v1/volumes';
const [bear, sums] = ['9789620000011', '9789620000028'];
const params = { displayMode: 'camera', fullscreen: false };
const withBear = { stored: { [key]: JSON.stringify(volumes[bear]) } };

const test = base.extend<{ openScanner(opening?: Opening): Promise<void>; scan(code: string): Promise<void> }>({
  openScanner: async ({ openHome, openScreen }, provide) =>
    provide(async (opening) => {
      // The caller's options come last, so { os: 'android' } replaces the iOS default.
      await openHome({ os: 'ios', ...opening });
      await openScreen('BarcodeCamera', params);
    }),
  scan: async ({ page, letTimePass }, provide) =>
    provide(async (code) => {
      // Reports the code three times at once, like a camera that keeps seeing it. The first test
      // expects a single request and a single vibration, so the repeats must be ignored.
      await page.evaluate((text) => [1, 2, 3].forEach(() => window.phone.scan(text)), code);
      await letTimePass(500);
    }),
});

const scanner = (page: Page) => page.getByTestId('scanner');
const cards = (page: Page) => page.getByTestId('volume');
const add = (page: Page, title: string) => button(cards(page).filter({ hasText: title }), 'Add to Export List').click();
const stored = (page: Page) => page.evaluate((name) => localStorage.getItem(name), key);

/**
 * The names stand in the order of the sheet's columns. The text begins right after the backtick
 * because leading whitespace would give split an empty first name.
 */
const columns =
  `Barcode BarcodeType Category Title Publisher Country Supplier Authors PurchaseDate ReimburseDate SubTitle
  SimpName CallNumber MediaType Photo Location ReadLanguage VoiceLanguage Description PublishDate Isbn Version Price
  TotalPage OwnedBySchool CanLendOut TargetLevel TargetReader InventoryDate`.split(/\s+/);

/**
 * Spreads named cells over the 29 columns: four defaults first, the caller's values over them, and
 * '' for the rest. A name that isn't a column is dropped without notice, so a typo shows up only
 * as a missing cell.
 */
function row(own: Record<string, string>): string[] {
  const cells: Record<string, string> = {
    BarcodeType: '1',
    OwnedBySchool: '1',
    CanLendOut: '1',
    TargetReader: '0',
    ...own,
  };
  return columns.map((column) => cells[column] ?? '');
}

test('books are scanned, added, kept over a restart, and exported', async ({
  page,
  school,
  openScanner,
  openScreen,
  scan,
  throughStartUp,
}) => {
  await openScanner();
  expect(await page.getByTestId('scan-frame').boundingBox()).toMatchObject({ width: 312, height: 312 });
  await scan('978 9620000011');
  // The space in the scanned code must be gone from the query. toMatchObject also compares the
  // array's length, so the three reports may have led to just one request.
  expect(requestsTo(school, search)).toMatchObject([
    { fields: [['q', `isbn:${bear}`]], headers: { accept: 'application/json' } },
  ]);
  expect(await page.evaluate(() => window.phone.haptics)).toEqual([500]);
  await expect(page.getByRole('heading', { name: 'ISBN Inquiry Result' })).toBeVisible();
  expect(await shown(cards(page))).toEqual([
    expect.stringContaining(
      `ISBN: ${bear} | Title: Little Bear Finds a Friend | Author: Ada Maple,Ben Lane | Published Date: 2019-04-02 | Description: Little Bear walks`,
    ),
  ]);
  await expect.poll(() => page.evaluate(() => window.phone.sounds.length)).toBe(0);
  // Two clicks in the same turn, before the screen can react, must store the book once.
  await button(cards(page), 'Add to Export List').evaluate((node: HTMLElement) => [node.click(), node.click()]);
  await expect(page.getByText('Added to Export List successfully')).toBeVisible();
  // The code brings up three volumes each time and one is added per scan, which takes the stored
  // list from one to three.
  for (const title of ['=1+1', 'Counting Monthly']) {
    await expect(scanner(page)).toBeVisible();
    await scan(sums);
    await expect(cards(page)).toHaveCount(3);
    await add(page, title);
  }
  expect(JSON.parse((await stored(page))!)).toEqual([...volumes[bear]!, ...volumes[sums]!.slice(0, 2)]);

  await page.reload();
  await throughStartUp();
  await openScreen('BarcodeCamera', params);
  await button(page, 'Export List').click();
  await expect(cards(page)).toHaveCount(3);
  await button(page, 'Share').click();
  const [share] = await page.evaluate(() => window.phone.shared);
  const file = expect.stringMatching(/^\/documents\/LibraryImportList_\d{13}\.xlsx$/);
  expect(share).toEqual({ files: [file], title: 'File Sharing', subject: 'File Sharing' });
  const bytes = await page.evaluate(
    async (path) => [...new Uint8Array(await window.phone.files[path]!.arrayBuffer())],
    share!.files[0]!,
  );
  // A title with =, & and < has to come back as text, neither a formula nor broken markup. The
  // last book has no authors and no ISBN, which leaves those cells empty.
  expect(readWorkbook(Uint8Array.from(bytes))).toEqual({
    name: 'LibraryResource',
    rows: [
      columns,
      row({
        Title: 'Little Bear Finds a Friend',
        SubTitle: 'A bedtime story',
        Publisher: 'Kite Press',
        Country: 'HK',
        Authors: 'Ada Maple,Ben Lane',
        MediaType: '書籍',
        Description: 'Little Bear walks through the wood and asks everybody whom he meets to play with him.',
        PublishDate: '2019-04-02',
        Isbn: bear,
        Version: '1.2.0',
        Price: 'HKD1280.5',
      }),
      row({ Title: '=1+1 & <數一數>', Authors: '陳小明', MediaType: '書籍', Isbn: sums }),
      row({ Title: 'Counting Monthly', PublishDate: '2021' }),
    ],
  });

  await expect(alert(page)).toContainText('Sharing Action is done.');
  await answer(page, 'Yes');
  await expect(scanner(page)).toBeVisible();
  expect(await stored(page)).toBe('');
});

test('on Android a copy is shared; a cancelled share keeps the list, until it is emptied', async ({
  page,
  openScanner,
  pressBack,
}) => {
  // sharesWith: null plays a share that the user cancels; no alert may follow it, and the book
  // must stay in the list.
  await openScanner({ os: 'android', phone: { sharesWith: null }, ...withBear });
  await expect(page.getByText('This feature is supported by Google Books APIs.')).toBeVisible();
  await expect(scanner(page)).toHaveCount(0);
  await button(page, 'Export List').click();
  await button(page, 'Share').click();
  const { shared, files } = await page.evaluate(() => ({
    shared: window.phone.shared,
    files: Object.keys(window.phone.files),
  }));
  const name = files[0]!.split('/').at(-1);
  // Android writes the workbook to /documents and shares a copy from /cache as a file: address,
  // while iOS shares the first file directly.
  expect([files, shared[0]!.files]).toEqual([[`/documents/${name}`, `/cache/${name}`], [`file:///cache/${name}`]]);
  await expect(alert(page)).toHaveCount(0);

  await button(page, 'Empty the list').click();
  await answer(page, 'No');
  await expect(cards(page)).toHaveCount(1);
  await button(page, 'Empty the list').click();
  await answer(page, 'Yes');
  await expect(page.getByText('No record in Export List')).toBeVisible();
  await button(page, 'Share').click();
  await expect(alert(page)).toContainText('The list is empty.');
  await answer(page, 'I Got It');
  await pressBack();
  await expect(page.getByRole('heading', { name: 'ISBN Scanner' })).toBeVisible();
  await pressBack();
  expect(await currentScreen(page)).toBe('MainScreen');
});

test('a lookup without a result returns to the scanner; one that ends after Back shows nothing', async ({
  page,
  school,
  openScanner,
  scan,
  pressBack,
  letTimePass,
}) => {
  await openScanner();
  // undefined lets the school itself answer, null cuts the connection, and each string is a body
  // to return: no items, wrong types, JSON null, or no JSON at all.
  for (const body of [undefined, '{"totalItems":2}', '{"totalItems":"many","items":[{}]}', 'null', '<html>', null]) {
    if (body !== undefined) {
      await page.route(`**${search}*`, (route) => (body === null ? route.abort() : route.fulfill({ body })), {
        times: 1,
      });
    }
    await scan('1&key=2');
    await expect(alert(page)).toContainText('No matched record found.');
    await expect(scanner(page)).toHaveCount(0);
    await answer(page, 'I Got It');
  }
  // Only the first of the six lookups reached the school; the others ended in the routes. The &
  // must be encoded, or key=2 would arrive as a second field.
  expect(requestsTo(school, search)).toMatchObject([{ fields: [['q', 'isbn:1&key=2']] }]);

  // The answer is let go only after the screen has been left, when neither an alert nor a change
  // of screen may follow.
  const release = school.hold(search);
  await scan('1');
  await pressBack();
  release();
  await letTimePass(500);
  expect([await currentScreen(page), await alert(page).count()]).toEqual(['MainScreen', 0]);
});

test("an add that can't be stored leaves the result on show", async ({ page, openScanner, scan }) => {
  await openScanner();
  await scan(bear);
  // The key goes in as an argument since the function runs in the page and can't see the test's
  // constants. Writes under other names still pass to the original setItem.
  await page.evaluate((full) => {
    const { setItem } = Storage.prototype;
    Storage.prototype.setItem = function (name, value) {
      if (name === full) throw new Error('The phone is full.');
      setItem.call(this, name, value);
    };
  }, key);
  await add(page, 'Little Bear');
  await expect(cards(page)).toHaveCount(1);
  await expect(page.getByText('Added to Export List')).toHaveCount(0);
  await button(page, 'Close').click();
  await expect(scanner(page)).toBeVisible();
});

test('on a tablet the frame is small, and one model shows the page upside down', async ({ page, openScanner }) => {
  await page.setViewportSize({ width: 810, height: 1010 });
  await openScanner({ phone: { modelId: 'FenPad 2' } });
  const frame = (await page.getByTestId('scan-frame').boundingBox())!;
  // 135 is a sixth of the 810 pixels of width; the phone in the first test got 312. With the page
  // turned, the link lies above the frame.
  expect(frame).toMatchObject({ width: 135, height: 135 });
  expect((await page.getByRole('link').boundingBox())!.y).toBeLessThan(frame.y);
});

test('with the camera refused the area is black and the header works', async ({
  page,
  school,
  openScanner,
  openScreen,
  pressBack,
}) => {
  await openScanner({ phone: { permissions: { CAMERA: 'blocked' } }, ...withBear });
  await expect(scanner(page).or(page.getByTestId('scan-frame'))).toHaveCount(0);
  await page.evaluate(() => (window.open = () => null));
  await page.getByRole('link').click();
  expect((await opened(page)).links).toEqual([`${school.address}/books`]);
  await button(page, 'Export List').click();
  await expect(cards(page)).toHaveCount(1);
  await button(page, 'Close').click();
  await pressBack();

  // Without fullscreen: false the header has neither title nor buttons, which is why params
  // carries it.
  await openScreen('BarcodeCamera', { displayMode: 'camera' });
  await expect(page.getByRole('banner').last()).toHaveText('');
  await expect(page.getByRole('banner').last().getByRole('button')).toHaveCount(0);
});
