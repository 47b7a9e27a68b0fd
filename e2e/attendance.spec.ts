import { currentScreen, expect, faults, requestsTo, sentFields, test, tile } from './support';
import { attendance } from './support/attendance';
import { dots, swipeTo } from './support/calendar';
import { button, choose, rowTexts } from './support/locators';
import { drag } from './support/touch';

const listPath = `${attendance}/get_list_by_user`;
const params = { displayCalendar: true };

// West of Greenwich, a day parsed as UTC would get the weekday before.
test.describe(() => {
  test.use({ timezoneId: 'America/Los_Angeles', now: new Date('2026-01-14T18:00:00Z') });

  test(
    "a parent reads the month's days, finds one by the calendar, filters and swipes",
    { tag: '@any-school' },
    async ({ page, school, openHome, letTimePass }) => {
      const days = page.getByTestId('day');
      await openHome();
      await tile(page, 'Attendance').click();
      await letTimePass(1000);
      expect(sentFields(school, 'attendance/get_config')).toEqual(['accessToken=<lokyi>', 'lang=english', 'checksum=']);
      expect(sentFields(school, listPath)).toEqual(['accessToken=<lokyi>', 'month=202601', 'checksum=']);
      const totals = page.getByText(/^(Total Days|Presence|Absence):/);
      await expect(totals).toHaveText(['Total Days:10', 'Presence: 6', 'Absence: 3']);
      expect((await rowTexts(days)).slice(1, 4)).toEqual([
        '2026/01/13(TUESDAY) In: 08:42 Out: 16:05 Attendance Status On Time',
        '2026/01/12(MONDAY) In: --:-- Out: --:-- Attendance Status Absence',
        '2026/01/09(FRIDAY) In: 09:40 Out: 14:15 Attendance Status Late & Early Leave',
      ]);
      const marked = await dots(page, '2026-01');
      expect(Object.keys(marked).join(' ')).toBe('1 2 5 6 7 9 12 13 14');
      expect([marked[1], marked[12]]).toEqual(['rgb(2, 143, 250)', 'rgb(237, 33, 33)']);

      const selected = days.and(page.locator('[aria-selected=true]'));
      await button(page, '2026-01-01').click();
      await expect(selected).toContainText('2026/01/01');
      await expect(selected).toBeInViewport({ ratio: 1 });
      await button(page, '2026-01-08').click();
      await expect(selected).toHaveCount(0);
      await expect(page.getByText('2026/01/01')).toBeInViewport();

      await choose(page, 'Filter', 'Sick Leave');
      await letTimePass(500);
      await expect(days).toHaveText([/2026\/01\/02.*Sick Leave/]);
      expect(Object.keys(await dots(page, '2026-01'))).toEqual(['2']);
      await expect(totals.first()).toHaveText('Total Days:10');

      await swipeTo(page, '2025-12');
      await letTimePass(1000);
      await expect(days).toHaveText([/2025\/12\/02.*Sick Leave/]);
      await expect(totals.first()).toHaveText('Total Days:23');

      await drag(page, [200, 520], [200, 740]);
      await letTimePass(600);
      expect(requestsTo(school, listPath)).toHaveLength(4);
    },
  );
});

test('a school may keep the leaving time, or both times, to itself', async ({
  page,
  school,
  openScreen,
  pressBack,
  mergeRoot,
}) => {
  const first = async () => (await rowTexts(page.getByTestId('day')))[0];
  school.world.showLeave = 'N';
  await openScreen('AttendanceList', params);
  expect(await first()).toBe('2026/01/14(WEDNESDAY) In: 08:42 Attendance Status On Time');

  await pressBack();
  school.goWrong(`${attendance}/get_config`, 'no answer');
  await openScreen('AttendanceList', params);
  expect(await first()).toContain('Out: --:--');

  const member = await page.evaluate(() => window.rootComponent.state.asyncStorage);
  await mergeRoot({ asyncStorage: { ...member, school_id: '99958709' } });
  expect(await first()).toBe('2026/01/14(WEDNESDAY) Attendance Status On Time');
});

test("the header's toggle is the choice for other screens and the next start; the bar is for this visit", async ({
  page,
  openHome,
  pressBack,
  letTimePass,
  throughStartUp,
}) => {
  const box = page.getByTestId('calendarBox');
  const open = async (title: string) => {
    await tile(page, title).click();
    await letTimePass(1000);
  };
  await openHome();
  await open('Attendance');
  await button(page, 'Close Calendar').click();
  await expect(box).toHaveCSS('height', '25px');
  expect(await page.evaluate(() => localStorage.getItem('zurerAziradHideCalendar'))).toBeNull();
  await pressBack();

  await open('Attendance');
  await expect(box).toHaveCSS('height', '281px');
  await button(page, 'Calendar').click();
  await pressBack();
  await open('Body Temperature');
  await expect(box).toHaveCSS('height', '25px');

  await page.reload();
  await throughStartUp();
  await open('Attendance');
  await expect(button(page, 'Open Calendar')).toBeVisible();
  await expect(box).toHaveCSS('height', '25px');
});

test('a refused month is empty; without any response it is not called so, and the calendar folds', async ({
  page,
  school,
  openScreen,
  pressBack,
  letTimePass,
}) => {
  for (const fault of faults) {
    school.goWrong(listPath, fault);
    await openScreen('AttendanceList', params);
    const says = typeof fault === 'string' ? 'The list could not be loaded.' : 'No Matched Record';
    await expect(page.getByText(says)).toBeVisible();
    await expect(page.getByText('Total Days:0')).toHaveCount(typeof fault === 'string' ? 0 : 1);
    await expect(page.getByRole('progressbar')).toHaveCount(0);
    await expect(button(page, typeof fault === 'string' ? 'Open Calendar' : 'Close Calendar')).toBeVisible();
    await pressBack();
    expect(await currentScreen(page)).toBe('MainScreen');
  }

  school.goRight();
  await openScreen('AttendanceList', params);
  school.goWrong(listPath, 'no answer');
  await choose(page, 'Filter', 'Sick Leave');
  await letTimePass(500);
  await expect(page.getByTestId('day'), 'the month that the screen has is filtered').toHaveText([/Sick Leave/]);
  await expect(button(page, 'Close Calendar')).toBeVisible();
});

test('a late response for an earlier month changes nothing, also when it fails', async ({
  page,
  school,
  openScreen,
  letTimePass,
}) => {
  await openScreen('AttendanceList', params);
  for (const fails of [false, true]) {
    const release = school.hold(listPath, 1);
    await swipeTo(page, '2025-12');
    await letTimePass(1000);
    await expect(page.getByText(/Total Days|2026\/01/), 'nothing of the earlier month').toHaveCount(0);
    await swipeTo(page, '2026-01');
    await letTimePass(1000);
    if (fails) school.goWrong(listPath, 'no JSON');
    release();
    await letTimePass(1000);
    expect(sentFields(school, listPath, -2)).toContain('month=202512');
    await expect(page.getByText('Total Days:10')).toBeVisible();
    await expect(button(page, 'Close Calendar')).toBeVisible();
  }
});

test('the month survives odd responses', async ({ openHome, openScreen, trySpoiltResponses }) => {
  await openHome();
  await trySpoiltResponses(listPath, () => openScreen('AttendanceList', params));
});
