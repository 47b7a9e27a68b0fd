import type { Page } from '@playwright/test';
import { currentScreen, expect, faults, requestsTo, switchTo, test, tile } from './support';
import { leaveApp } from './support/attendance';
import { alert, answer, busy, button, choose } from './support/locators';
import { newRequests, options } from './support/media';
import { scrollToEnd, shown } from './support/media';

const path = '/api/app/school/library';

const rows = (page: Page) => page.getByTestId('book');
const book = (page: Page, title: string) => rows(page).filter({ hasText: title });
const openFilter = (page: Page) => button(page, 'Book Reservation Options').click();

const bear = 'Little Bear Finds a Friend (1)';
const frogs = 'Frogs in the Pond (1)';

const token = 'accessToken=<lokyi>';
const quota = `get_book_quota ${token}`;
const list = (offset: number, criteria = 'search= category= medium= status=') =>
  `get_book_list ${token} ${criteria} offset=${offset} limit=24`;

test(
  'a book of the third page is reserved, and the list starts again',
  { tag: '@any-school' },
  async ({ page, school, openHome, letTimePass }) => {
    await openHome();
    const sent = newRequests(school);
    await tile(page, 'Book Reservation').click();
    await letTimePass(3000);
    expect(sent()).toEqual([list(0), quota]);
    await expect(page.getByText('Quota︰2')).toBeVisible();
    expect((await shown(rows(page))).slice(0, 4)).toEqual([
      `小熊找朋友 ${bear} | Category: 故事 Stories | Medium: 書籍 Book | On Shelf | Reserve`,
      expect.stringMatching(/\| You already reserved \| Cancel Reservation$/),
      expect.stringMatching(/\| On Loan \| Reserve$/),
      expect.stringMatching(/\| Reserved by other student\(s\)$/),
    ]);

    school.goWrong(`${path}/get_book_list`, { spoil: { at: ['result'], value: 0 } }, 1);
    while (!(await book(page, 'Tidying Up (3)').isVisible())) await scrollToEnd(rows(page), letTimePass);
    await scrollToEnd(rows(page), letTimePass);
    expect([...new Set(sent())]).toEqual([list(24), list(48), list(60)]);
    await letTimePass(5000);
    expect(sent()).toEqual([]);
    await expect(page.getByText('No more', { exact: true })).toBeVisible();

    await button(book(page, 'Songs for the New Year (3)'), 'Reserve').click();
    await expect(alert(page)).toContainText('Reserve succeeded');
    await answer(page, 'I Got It');
    expect(sent()).toEqual([quota, `reserve_book ${token} resource_id=6059 resource_group=819`, list(0), quota]);
    await expect(book(page, bear)).toBeInViewport();
    await expect(page.getByText('Quota︰1')).toBeVisible();
  },
);

test.describe('in a small library', () => {
  test.use({ situation: { books: 3, bookQuota: 1 } });

  test('a cancellation frees the quota for a reservation, sent once for two taps', async ({
    page,
    school,
    openScreen,
    letTimePass,
  }) => {
    await openScreen('Library');
    const sent = newRequests(school);
    await button(book(page, bear), 'Reserve').click();
    await expect(alert(page)).toContainText('No More Quota');
    await answer(page, 'I Got It');
    await button(book(page, frogs), 'Cancel Reservation').click();
    await expect(alert(page)).toContainText('Cancel reserve succeeded');
    expect(sent()).toEqual([quota, quota, `cancel_reserved_book ${token} resource_id=6002`]);
    await answer(page, 'I Got It');
    await expect(page.getByText('Quota︰1')).toBeVisible();

    await button(book(page, bear), 'Reserve').evaluate((node: HTMLElement) => [node.click(), node.click()]);
    await letTimePass(500);
    await answer(page, 'I Got It');
    expect(requestsTo(school, '/reserve_book')).toHaveLength(1);
    await expect(book(page, bear)).toContainText('You already reserved');
    await expect(page.getByText('Quota︰0')).toBeVisible();
  });

  test('each failure is told, and the buttons work on', async ({ page, school, openScreen }) => {
    school.world.bookQuota = 3;
    await openScreen('Library');
    for (const [call, label, refused] of [
      ['get_book_quota', 'Reserve', 'Reserve failed'],
      ['reserve_book', 'Reserve', 'Reserve failed'],
      ['cancel_reserved_book', 'Cancel Reservation', 'Cancel reserve failed'],
    ] as const) {
      for (const fault of faults) {
        school.goWrong(`${path}/${call}`, fault, 1);
        await button(page, label).first().click();
        const isUnsure = typeof fault === 'string' && call !== 'get_book_quota';
        await expect(alert(page)).toContainText(isUnsure ? 'it may or may not have received this' : refused);
        await answer(page, 'I Got It');
        await expect(alert(page).or(busy(page))).toHaveCount(0);
      }
    }
    expect(requestsTo(school, '/reserve_book')).toHaveLength(3);
  });

  test('a book that another child has reserved by now says so after the refusal', async ({
    page,
    school,
    openScreen,
  }) => {
    school.world.bookQuota = 3;
    await openScreen('Library');
    school.world.books[0]!.reservedBy = 'lokhim';
    await button(book(page, bear), 'Reserve').click();
    await answer(page, 'I Got It');
    await expect(book(page, bear)).toContainText('Reserved by other student(s)');
  });

  test('a failure is told after Back or a switch of child too, with the name that it was for', async ({
    page,
    school,
    openHome,
    openScreen,
    letTimePass,
    pressBack,
  }) => {
    school.world.bookQuota = 3;
    await openHome();
    for (const [fault, text] of [
      [{ result: 0 }, 'Reserve failed'],
      ['no answer', 'it may or may not have received this'],
    ] as const) {
      for (const leave of [pressBack, () => switchTo(page, 'lokhim')]) {
        await switchTo(page, 'lokyi');
        await letTimePass(3000);
        await openScreen('Library');
        school.goWrong(`${path}/reserve_book`, fault, 1);
        const release = school.hold(`${path}/reserve_book`, 1);
        await button(book(page, bear), 'Reserve').click();
        await leave();
        await letTimePass(3000);
        release();
        await letTimePass(500);
        await expect(alert(page)).toContainText(text);
        await expect(alert(page).getByText('陳樂怡')).toHaveCount(leave === pressBack ? 0 : 1);
        await answer(page, 'I Got It');
      }
    }
  });

  test('neither books nor quota are said to be none while nobody knows them', async ({ page, school, openScreen }) => {
    school.goWrong(`${path}/get_book_list`, 'no answer', 1);
    await openScreen('Library');
    await expect(page.getByText('The list could not be loaded.')).toBeVisible();
    await expect(page.getByText('No more').or(page.getByText('Quota︰0'))).toHaveCount(0);
    await button(page, 'Try Again').click();
    await expect(book(page, bear)).toBeVisible();
    await expect(page.getByText('Quota︰0')).toBeVisible();
  });

  test('nothing is reserved after Back or a switch of child during the check', async ({
    page,
    school,
    openScreen,
    letTimePass,
    pressBack,
  }) => {
    school.world.bookQuota = 3;
    for (const leave of [pressBack, () => switchTo(page, 'lokhim')]) {
      await openScreen('Library');
      const release = school.hold(`${path}/get_book_quota`);
      await button(book(page, bear), 'Reserve').click();
      await leave();
      await letTimePass(3000);
      release();
      await letTimePass(500);
      expect([await currentScreen(page), requestsTo(school, '/reserve_book')]).toEqual(['MainScreen', []]);
      await expect(alert(page).or(busy(page))).toHaveCount(0);
    }
  });

  test('a book in an unknown state has its badge and no button', async ({ page, school, openScreen }) => {
    school.goWrong(`${path}/get_book_list`, { spoil: { at: ['data', 'rows', '0', 'book_status'], value: 'LOST' } });
    await openScreen('Library');
    await expect(book(page, bear)).toContainText('On Shelf');
    await expect(book(page, bear).getByRole('button')).toHaveCount(0);
  });

  test('the list survives odd responses', async ({ openHome, openScreen, trySpoiltResponses }) => {
    await openHome();
    await trySpoiltResponses(`${path}/get_book_list`, () => openScreen('Library'));
  });

  test('the quota and the filter survive odd responses', async ({ openHome, openScreen, trySpoiltResponses }) => {
    await openHome();
    await trySpoiltResponses(`${path}/get_book_quota`, () => openScreen('Library'));
    await trySpoiltResponses(`${path}/get_category_list`, () => openScreen('LibraryFilter'));
  });
});

test('the filter shows as chips, and again in its form', async ({ page, school, openScreen, pressBack }) => {
  await openScreen('Library');
  const sent = newRequests(school);
  await openFilter(page);
  await page.getByPlaceholder('Keyword').fill(' 歌 ');
  await choose(page, 'Category: Please choose', '兒歌 Songs');
  await choose(page, 'Category: 兒歌 Songs', 'Cancel');
  await choose(page, 'Media: Please choose', '光碟 CD');
  await choose(page, 'Status: Please choose', 'On Shelf');
  await button(page, 'Finish').click();
  expect(sent().slice(0, 4)).toEqual([
    `get_category_list ${token}`,
    `get_medium_list ${token}`,
    list(0, 'search=歌 category=13 medium=2 status=0'),
    quota,
  ]);
  const chips = ['Keyword: 歌', 'Category: 兒歌 Songs', 'Media: 光碟 CD', 'Status: On Shelf'];
  await expect(page.getByTestId('chip')).toHaveText(chips);
  expect((await shown(rows(page)))[0]).toContain('Songs for the New Year (1)');

  await openFilter(page);
  await expect(page.getByPlaceholder('Keyword')).toHaveValue('歌');
  await expect(button(page, /^(Category|Media|Status): /)).toHaveText([/兒歌/, /光碟/, /On Shelf/]);
  await choose(page, 'Status: On Shelf', 'Reserved');
  await pressBack();
  await expect(page.getByTestId('chip')).toHaveText(chips);

  school.goWrong(`${path}/get_medium_list`, { result: 0 });
  await openFilter(page);
  await button(page, 'Category: Please choose').click();
  await expect(options(page)).toHaveText(['Cancel']);
  await options(page).click();
  await choose(page, 'Status: Please choose', 'Reserved');
  await button(page, 'Finish').click();
  await expect(page.getByTestId('chip')).toHaveText(['Status: Reserved']);

  await pressBack();
  await tile(page, 'Book Reservation').click();
  await expect(book(page, bear)).toBeVisible();
  await expect(page.getByTestId('chip')).toHaveCount(0);
});

test('a return to the app while a page is under way leaves the way to the rest open', async ({
  page,
  school,
  openScreen,
  letTimePass,
}) => {
  await openScreen('Library');
  const release = school.hold(`${path}/get_book_list`, 1);
  await scrollToEnd(rows(page), letTimePass);
  await busy(page).click();
  await leaveApp(page, () => letTimePass(1000));
  release();
  await letTimePass(1000);
  while (!(await book(page, 'Tidying Up (3)').isVisible())) await scrollToEnd(rows(page), letTimePass);
});

test('a slow page stays out of the list of a newer filter', async ({ page, school, openScreen, letTimePass }) => {
  await openScreen('Library');
  const release = school.hold(`${path}/get_book_list`, 1);
  await scrollToEnd(rows(page), letTimePass);
  await openFilter(page);
  await busy(page).click();
  await page.getByPlaceholder('Keyword').fill('bear');
  await button(page, 'Finish').click();
  release();
  await letTimePass(1000);
  expect(await shown(rows(page))).toEqual([1, 2, 3].map((volume) => expect.stringContaining(`a Friend (${volume})`)));
  expect(requestsTo(school, '/get_book_quota')).toHaveLength(2);
});
