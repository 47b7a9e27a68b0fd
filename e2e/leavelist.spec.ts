import { manyRequests } from '../school/world/leave';
import { expect, faults, requestsTo, sentFields } from './support';
import { attendance } from './support/attendance';
import { dots, swipeTo } from './support/calendar';
import { fillPersonalLeave, form, listedDays, paths, pickDay, row, rows, tab, tabs, test } from './support/leave';
import { alert, button } from './support/locators';
import { drag, tapAtOnce } from './support/touch';

test("the parent's tabs, counts and dots follow the month, and the calendar can be put away", async ({
  page,
  school,
  openList,
  letTimePass,
}) => {
  await openList();
  expect(sentFields(school, paths.ownList)).toEqual([
    'accessToken=<lokyi>',
    'language=english',
    'lang=english',
    'offset=0',
    'limit=20',
    'checksum=',
  ]);
  await expect(tabs(page)).toHaveText(['All (4)', 'Approved (1)', 'Pending (2)', 'Rejected (1)']);
  expect(await listedDays(page)).toEqual(['2026/01/21', '2026/01/13', '2026/01/09', '2026/01/02']);
  await expect(row(page, '2026/01/02 - 2026/01/03')).toContainText('Fever,Cough,Sore throat');
  await expect(tab(page, 'Pending').locator('*')).toHaveCSS('color', 'rgb(43, 43, 46)');

  await tab(page, 'Pending').click();
  expect(await dots(page, '2026-01')).toEqual({ 13: 'rgb(201, 34, 34)', 21: 'rgb(201, 34, 34)' });
  await swipeTo(page, '2025-12');
  await expect(page.getByText('No Leave Application Records')).toBeVisible();
  await expect(tabs(page)).toHaveText(['All (1)', 'Approved (1)', 'Pending (0)', 'Rejected (0)']);

  const fetches = requestsTo(school, paths.ownList).length;
  await button(page, 'Calendar').click();
  await expect(page.getByText('All leave request records will be displayed.')).toBeVisible();
  await button(page, 'Calendar').click();
  await expect(page.getByTestId('busy')).toBeVisible();
  expect(requestsTo(school, paths.ownList)).toHaveLength(fetches);
  await letTimePass(2500);
  await expect(page.getByTestId('calendarBox')).toHaveCSS('height', '0px');
  await expect(tabs(page)).toHaveText(['All (7)', 'Approved (3)', 'Pending (3)', 'Rejected (1)']);
  await expect(rows(page)).toHaveCount(7);
  await expect(page.getByTestId('busy')).toHaveCount(0);
  expect(await page.evaluate(() => localStorage.getItem('zurerAziradHideCalendar'))).toBe('YES');
});

test.describe(() => {
  test.use({ situation: { leaveRequests: manyRequests(45, { first: -13, perDay: 2 }) } });

  test('45 requests come in three pages, a day scrolls to its row, and a pull waits for a fetch', async ({
    page,
    school,
    openList,
    letTimePass,
    expectScrolledTo,
  }) => {
    await openList();
    const offsets = () => requestsTo(school, paths.ownList).map(({ fields }) => fields[3]![1]);
    expect(offsets()).toEqual(['0', '20', '40']);
    await expect(tab(page, 'All')).toHaveText('All (45)');
    await button(page, '2026-01-05').click();
    await expectScrolledTo('No. 10');
    await button(page, '2026-01-23').click();
    await expectScrolledTo('No. 45');

    const release = school.hold(paths.ownList);
    await tab(page, 'Pending').click();
    await page.getByTestId('busy').click();
    await drag(page, [200, 450], [200, 700]);
    await letTimePass(1000);
    await expect(page.getByRole('progressbar').first()).toBeVisible();
    release();
    await expect(row(page, 'No. 45')).toBeVisible();
    await expect(page.getByRole('progressbar')).toHaveCount(0);
    expect(offsets()).toHaveLength(6);
  });
});

test('a list stays without a response; a refused one shows the empty text, and blocks no day', async ({
  page,
  school,
  openList,
  letTimePass,
}) => {
  school.goWrong(paths.ownList, 'no answer', 1);
  await openList();
  await expect(tab(page, 'All')).toHaveText('All');
  await button(page, 'Try Again').click();
  for (const fault of faults.toReversed()) {
    school.goWrong(paths.ownList, fault);
    await drag(page, [200, 450], [200, 700]);
    await letTimePass(1000);
    await expect(tab(page, 'All')).toHaveText(typeof fault === 'string' ? 'All (4)' : 'All (0)');
  }
  await expect(page.getByText('No Leave Application Records')).toBeVisible();
  expect(requestsTo(school, `${attendance}/get_temperature_list`)).toHaveLength(2 + faults.length);
  await button(page, 'New Application').click();
  await fillPersonalLeave(page);
  await pickDay(page, 'Start', '2026-01-21');
  await button(page, 'Submit Application').click();
  await expect(alert(page)).toContainText('successfully uploaded');
});

test('a second tap on "+", or one while the form slides in, leaves it open', async ({
  page,
  openList,
  instantly,
  letTimePass,
}) => {
  await openList();
  const add = button(page, 'New Application');
  await tapAtOnce(add, add);
  await letTimePass(1000);
  await expect(form(page)).toBeInViewport();
  await button(page, 'Close').click();

  await instantly(async () => {
    await add.click();
    await letTimePass(200);
    await add.click();
  });
  await letTimePass(1000);
  await expect(form(page)).toBeInViewport();
});

test.describe(() => {
  test.use({ situation: { leaveRequests: [{ on: 1, days: 2, sick: '1', remark: 'Earache', photo: true }] } });

  test("the parent's screen survives odd responses", async ({ page, openHome, openList, trySpoiltResponses }) => {
    await openHome();
    await trySpoiltResponses(paths.ownList, async () => {
      await openList();
      if (await rows(page).isVisible()) await rows(page).click();
    });
  });
});
