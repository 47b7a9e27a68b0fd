import type { Page } from '@playwright/test';
import { words } from '../school/world/words';
import { currentScreen, expect, requestsTo, sentFields, test as base, tile } from './support';
import { drag } from './support/touch';

const path = '/api/app/school/calendar/get_monthly_list';

const test = base.extend<{ swipe(to: 'next' | 'previous'): Promise<void>; openCalendar(): Promise<void> }>({
  swipe: async ({ page, school, letTimePass }, provide) =>
    provide(async (to) => {
      const before = requestsTo(school, path).length;
      await drag(page, [to === 'next' ? 350 : 50, 200], [to === 'next' ? 50 : 350, 200]);
      // The browser snaps the page into place in real time.
      await expect.poll(() => letTimePass(200).then(() => requestsTo(school, path).length)).toBe(before + 1);
      await letTimePass(200);
    }),
  openCalendar: async ({ page, letTimePass }, provide) =>
    provide(async () => {
      await tile(page, 'Calendar').click();
      await letTimePass(1000);
    }),
});

/** The rows from top to bottom, as "14 Activity Birthday party". */
const listed = (page: Page) =>
  page
    .getByTestId('event')
    .evaluateAll((rows) =>
      rows
        .toSorted((one, other) => one.getBoundingClientRect().top - other.getBoundingClientRect().top)
        .map((row) => (row as HTMLElement).innerText.replace(/[^ -~]+/g, ' ').trim()),
    );

const days = async (page: Page) => (await listed(page)).map((row) => parseInt(row, 10));
const badge = (page: Page, title: string) =>
  page.getByTestId('event').filter({ hasText: title }).locator('div').first();
const order = (page: Page) => page.getByRole('button', { name: /^Order/ });
const red = 'rgb(255, 0, 0)';

test.describe('west of Greenwich', () => {
  test.use({ timezoneId: 'America/Los_Angeles', now: new Date('2026-01-14T20:00:00Z') });

  test(
    'lists holidays and activities month by month, in both orders',
    { tag: '@any-school' },
    async ({ page, school, openHome, openCalendar, swipe }) => {
      await openHome();
      await openCalendar();
      expect(sentFields(school, path)).toEqual(['accessToken=<lokyi>', 'lang=english', 'month=202601']);
      expect(await listed(page)).toEqual([
        '31 Holiday Term break',
        '30 Holiday Term break',
        "23 Activity Parents' day",
        '16 End of the first term',
        '14 Activity Birthday party',
        '2 Holiday Christmas holidays',
        '1 Holiday Christmas holidays',
      ]);
      await expect(badge(page, 'Birthday party')).toHaveCSS('background-color', red);
      const dot = page.getByRole('button', { name: '2026-01-30' }).locator('div').last();
      await expect(dot).toHaveCSS('background-color', 'rgb(43, 107, 209)');

      await page.getByText('Birthday party').click();
      await expect(page.getByRole('alertdialog')).toHaveCount(0);
      await page.getByText("Parents' day").click();
      await expect(page.getByRole('alertdialog')).toContainText('From 9 am. Parents are welcome.');
      await page.getByRole('button', { name: 'I Got It' }).click();

      await order(page).click();
      expect(await days(page)).toEqual([1, 2, 14, 16, 23, 30, 31]);
      await expect(order(page)).toHaveAccessibleName('Order: earliest first');

      await swipe('next');
      expect(sentFields(school, path).at(-1)).toBe('month=202602');
      expect(await listed(page)).toEqual(['1 Holiday Term break', '13 Activity Spring festival fair']);
      await swipe('previous');
      await expect(badge(page, 'Birthday party')).not.toHaveCSS('background-color', red);
    },
  );
});

test.describe('a month full of events', () => {
  const title = words('假期', '假期', 'Long break');
  test.use({ situation: { calendar: [{ on: '01-02', days: 30, title }] } });

  test('a tap on a day brings its row to the top; a day without one moves nothing', async ({
    page,
    openHome,
    openCalendar,
    letTimePass,
  }) => {
    await openHome();
    await openCalendar();
    const row = page.getByTestId('event').filter({ hasText: /^12/ });
    const distance = async () => {
      await letTimePass(100);
      const [box, found] = [await page.getByTestId('calendarBox').boundingBox(), await row.boundingBox()];
      return Math.abs(found!.y - box!.y - box!.height);
    };
    await page.getByRole('button', { name: '2026-01-12' }).click();
    await expect.poll(distance).toBeLessThan(3);
    await expect(row.locator('div').first()).toHaveCSS('background-color', red);

    await page.getByRole('button', { name: '2026-01-01' }).click();
    await expect(row.locator('div').first()).not.toHaveCSS('background-color', red);
    expect(await distance()).toBeLessThan(3);
  });
});

test('a late response shows nothing in another month, and leaves no overlay on any screen', async ({
  page,
  school,
  openHome,
  openCalendar,
  swipe,
  pressBack,
  letTimePass,
}) => {
  await openHome();
  await openCalendar();
  const busy = page.getByTestId('busy');
  const release = school.hold(path, 1);
  await swipe('next');
  expect(await listed(page)).toEqual([]);
  await busy.click();
  await swipe('next');
  release();
  await letTimePass(500);
  expect(await listed(page)).toEqual(['13 Activity Farm visit']);
  await expect(busy).toHaveCount(0);

  school.hold(path, 1);
  await swipe('next');
  await expect(busy).toBeVisible();
  await pressBack();
  expect(await currentScreen(page)).toBe('MainScreen');
  await expect(busy).toHaveCount(0);
});

test('a month that could not be had says so; one that is shown stays, in either order', async ({
  page,
  school,
  openHome,
  openCalendar,
  swipe,
}) => {
  await openHome();
  await openCalendar();
  for (const fault of ['no answer', 'no JSON'] as const) {
    const before = await days(page);
    school.goWrong(path, fault);
    await order(page).click();
    expect(await days(page)).toEqual(before.toReversed());
  }
  const before = await days(page);
  const release = school.hold(path);
  await order(page).click();
  expect(await days(page), 'turned round before a response comes').toEqual(before.toReversed());
  release();
  await swipe('next');
  expect(await listed(page)).toEqual([]);
  await expect(page.getByText('The list could not be loaded.')).toBeVisible();
  await expect(page.getByTestId('busy')).toHaveCount(0);

  school.goWrong(path, { result: 21 });
  await order(page).click();
  await expect(page.getByRole('status')).toContainText('No Matched Record');
  school.goRight();
  await order(page).click();
  expect(await listed(page)).toHaveLength(2);
});

test('the grid stays hidden after a restart, and the order starts anew', async ({
  page,
  openHome,
  openCalendar,
  throughStartUp,
}) => {
  await openHome();
  await openCalendar();
  await order(page).click();
  await page.getByRole('button', { name: 'Calendar', expanded: true }).click();
  await expect(page.getByTestId('calendarBox')).toHaveCSS('height', '25px');

  await page.reload();
  await throughStartUp();
  await openCalendar();
  await expect(page.getByTestId('calendarBox')).toHaveCSS('height', '25px');
  expect((await days(page))[0]).toBe(31);
});

test.describe('with one event', () => {
  test.use({ situation: { calendar: [{ on: '01-30', days: 3, title: words('假期', '假期', 'Break') }] } });

  test('the calendar survives odd responses', async ({ openHome, openScreen, trySpoiltResponses }) => {
    await openHome();
    await trySpoiltResponses(path, () => openScreen('CalendarList', { displayCalendar: true, isDescending: true }));
  });
});
