import type { Page } from '@playwright/test';
import { setStatus } from '../school/world/attendance';
import { currentScreen, expect, faults, requestsTo, sentFields, test, tile } from './support';
import { attendance, leaveApp } from './support/attendance';
import { swipeTo } from './support/calendar';
import { alert, answer, button, choose, middles, rowTexts } from './support/locators';
import { pullDown, tapAtOnce } from './support/touch';

const listPath = `${attendance}/get_class_list`;

test.use({ situation: 'staff member' });

const classRows = (page: Page) => page.getByTestId('class');
const classRow = (page: Page, name: string) => classRows(page).filter({ hasText: name });
const totals = async (page: Page) => (await page.getByTestId('summary').getByTestId('total').allInnerTexts()).join(' ');
const today = '80 4 3 3 6 3 3 3 105';

test(
  'the day is counted class by class, in both views, filtered and for another day',
  { tag: '@any-school' },
  async ({ page, school, openHome, letTimePass }) => {
    const box = page.getByTestId('calendarBox');
    await openHome({ stored: { zurerAziradHideCalendar: 'YES' } });
    await tile(page, 'Attendance Report').click();
    await expect(box).toHaveCSS('height', '281px');
    await letTimePass(1500);
    await expect(box).toHaveCSS('height', '25px');
    await expect(page.getByText('2026-01-14', { exact: true })).toBeVisible();
    expect(sentFields(school, listPath)).toEqual([
      'accessToken=<mswong>',
      'year_id=',
      'date=2026-01-14',
      'lang=english',
      'checksum=',
    ]);
    expect((await rowTexts(classRows(page))).slice(0, 2)).toEqual([
      'K1 1. Duckling Class 16 1 1 1 1 20 Percentage: 80.0% 5.0% 5.0% 5.0% 5.0%',
      '2. Bunny Class 9 2 1 12 Percentage: 75.0% 16.7% 8.3%',
    ]);
    expect(await totals(page)).toBe(today);

    await button(page, 'Charts').click();
    await expect(classRows(page)).toHaveCount(6);
    await expect(page.getByText('Penguin Class')).toHaveCSS('color', 'rgb(181, 12, 12)');
    await choose(page, /^Display/, 'Only Display "Arrival" Status');
    expect(await totals(page)).toBe('83 7 6 3 3 3 105');

    await choose(page, 'All Class Types', 'PM');
    await expect(classRows(page)).toHaveCount(2);
    await choose(page, 'All Grades', 'K1');
    await expect(page.getByText('No Matched Record')).toBeVisible();
    await button(page, 'Summary').click();
    await expect(page.getByTestId('summary')).not.toContainText(/%|Follow-up/);
    await choose(page, 'K1', 'K2');
    await expect(classRows(page)).toHaveText([/^K21\.Ladybird Class/]);
    await expect(page.getByTestId('summary').getByText(/%/)).toHaveText([
      '78.6%',
      '21.4%',
      '0.0%',
      '0.0%',
      '0.0%',
      '0.0%',
    ]);
    const loads = requestsTo(school, listPath).length;
    await choose(page, 'K2', 'Cancel');
    await letTimePass(1000);
    expect(requestsTo(school, listPath)).toHaveLength(loads);

    await button(page, 'Calendar').click();
    await button(page, '2026-01-20').click();
    await letTimePass(1000);
    expect(await totals(page)).toBe('0 0 0 0 0 14 14');
    await expect(page.getByText('2026-01-20', { exact: true })).toBeVisible();
  },
);

test('the header never leaves both calendar and charts open, stores nothing, and works above the legend', async ({
  page,
  openScreen,
  pressBack,
}) => {
  const heights = () =>
    Promise.all(
      ['calendarBox', 'donut'].map((id) =>
        page
          .getByTestId(id)
          .first()
          .evaluate((box) => box.clientHeight),
      ),
    );
  await openScreen('AttendanceReportClassList');
  await button(page, 'Symbol Annotation').click();
  for (const [name, expected] of [
    ['Calendar', [281, 0]],
    ['Charts', [25, 198]],
    ['Charts', [25, 0]],
  ] as const) {
    await button(page, name).click();
    expect(await heights()).toEqual(expected);
  }
  await page.mouse.click(20, 400);
  await expect(page.getByRole('dialog')).toContainText('Late & Early Leave');
  await button(page, 'Close').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await pressBack();
  await openScreen('AttendanceReportClassList');
  expect(await heights()).toEqual([25, 0]);
  expect(await page.evaluate(() => localStorage.getItem('zurerAziradHideCalendar'))).toBeNull();
});

test('the list keeps its place through a look into a class, a push and a return, and leaves it with the charts', async ({
  page,
  openScreen,
  mergeRoot,
  pressBack,
  letTimePass,
}) => {
  const lastRow = classRows(page).last();
  await openScreen('AttendanceReportClassList');
  await letTimePass(1500);
  await lastRow.scrollIntoViewIfNeeded();
  const place = (await lastRow.boundingBox())!.y;
  await lastRow.getByRole('button').first().click();
  await pressBack();
  await letTimePass(1000);
  await mergeRoot({ messageBadge: 3 });
  await leaveApp(page, () => letTimePass(60_000));
  await letTimePass(1000);
  expect((await lastRow.boundingBox())!.y).toBe(place);

  await button(page, 'Charts').click();
  await letTimePass(1000);
  await expect(classRows(page).first()).toBeInViewport();
});

test.describe(() => {
  test.use({ situation: { who: 'mswong', registers: { classes: 2, pupilsEach: 3 } } });

  test('each way to the pupils opens the right ones', async ({ page, school, openScreen, pressBack, letTimePass }) => {
    const pupils = school.world.registers.flatMap((register) => register.pupils);
    const statuses = ['business_leave', 'early_leave', 'no_roll_call', 'ontime', 'late', 'no_roll_call'] as const;
    statuses.forEach((status, index) => setStatus(school.world, pupils[index]!, '2026-01-14', status));
    const opens = async (way: ReturnType<typeof button>, question: string | null, listed: number[]) => {
      await way.click();
      if (question !== null) {
        await expect(alert(page)).toContainText(`Do you want to open the ${question}?`);
        await answer(page, 'Yes');
      }
      await letTimePass(500);
      const rows = await rowTexts(page.getByTestId('pupil'));
      expect(rows).toEqual(listed.map((index) => expect.stringContaining(pupils[index]!.nameEnglish)));
      await pressBack();
      await letTimePass(500);
    };
    await openScreen('AttendanceReportClassList');
    const [first, second] = [classRow(page, 'Class 1'), classRow(page, 'Class 2')];
    await opens(button(second, /Class 2/), null, [3, 4, 5]);
    await opens(button(first, 'On Time 1'), '[On Time] list of [Class 1]', [0]);
    await opens(button(first, 'Late 0'), '[Late] list of [Class 1]', []);
    await opens(button(first, 'Follow-up List'), null, [2]);
    await opens(button(page, 'Class Size'), '[All Statuses] list of [All Classes]', [0, 1, 2, 3, 4, 5]);

    await choose(page, /^Display/, 'Only Display "Arrival" Status');
    await opens(button(first, 'On Time 2'), '[On Time] list of [Class 1]', [0, 1]);
    await opens(button(page, 'On Time, Early Leave'), '[On Time] and [Early Leave] list of [All Classes]', [0, 1, 3]);
    await button(page, 'Summary').click();
    await opens(button(page.getByTestId('summary'), 'Follow-up List'), '[No Status] list of [All Classes]', [2, 5]);

    await button(page, 'Late, Late & Early Leave').click();
    await answer(page, 'No');
    expect(await currentScreen(page)).toBe('AttendanceReportClassList');
    expect(requestsTo(school, listPath), 'nothing was saved, so only the view reloads').toHaveLength(2);
  });

  test('the overview survives odd responses', async ({ openHome, openScreen, trySpoiltResponses }) => {
    await openHome();
    const only = /^data(\.rows(\.0(\.(class_id|class_name|total|late|business_leave))?)?)?$/;
    await trySpoiltResponses(listPath, () => openScreen('AttendanceReportClassList'), { only });
  });
});

test('a refused load empties the list and keeps the totals; a lost or late one changes nothing', async ({
  page,
  school,
  openScreen,
  letTimePass,
}) => {
  await openScreen('AttendanceReportClassList');
  for (const fault of faults) {
    school.goWrong(listPath, fault, 1);
    await choose(page, 'All Grades', 'All Grades');
    await expect(page.getByText('No Matched Record')).toHaveCount(typeof fault === 'string' ? 0 : 1);
    await expect(page.getByText('Duckling Class')).toHaveCount(typeof fault === 'string' ? 1 : 0);
    await expect(page.getByRole('progressbar')).toHaveCount(0);
    expect(await totals(page)).toBe(today);
    await pullDown(page);
    await letTimePass(500);
    await expect(page.getByText('Duckling Class')).toBeVisible();
  }

  await letTimePass(1000);
  await button(page, 'Calendar').click();
  const release = school.hold(listPath, 1);
  // The last day's classes would lead to its pupils.
  await tapAtOnce(button(page, '2026-01-20'), classRows(page).first().getByRole('button').first());
  await letTimePass(500);
  expect(await currentScreen(page)).toBe('AttendanceReportClassList');
  await expect(page.getByTestId('summary')).toHaveCount(0);
  await button(page, '2026-01-14').click();
  release();
  await letTimePass(500);
  expect(sentFields(school, listPath, -2)).toContain('date=2026-01-20');
  expect(await totals(page)).toBe(today);
});

test.describe(() => {
  test.use({ now: new Date('2026-01-14T23:59:00') });

  test('a return on the next day leaves a chosen day alone, and a mark names that day', async ({
    page,
    school,
    openScreen,
    letTimePass,
  }) => {
    await openScreen('AttendanceReportClassList');
    await letTimePass(1000);
    await button(page, 'Calendar').click();
    await button(page, '2026-01-09').click();
    await leaveApp(page, () => letTimePass(60_000));
    await letTimePass(1000);
    expect(sentFields(school, listPath)).toContain('date=2026-01-09');
    await expect(page.getByText('2026-01-09', { exact: true })).toBeVisible();

    await classRows(page).first().getByRole('button').first().click();
    await letTimePass(1000);
    await button(page, 'Edit').click();
    await answer(page, 'Single Mode');
    await page
      .getByRole('radio', { name: /: Late$/, checked: false })
      .first()
      .click();
    await expect(alert(page)).toContainText(/2026-01-09\s*Do you confirm to set the status/);
  });

  test('a return goes on to the next day also when the calendar shows another month', async ({
    page,
    school,
    openScreen,
    letTimePass,
  }) => {
    await openScreen('AttendanceReportClassList');
    await letTimePass(1000);
    await button(page, 'Calendar').click();
    await swipeTo(page, '2026-02');
    await leaveApp(page, () => letTimePass(60_000));
    await letTimePass(1000);
    expect(sentFields(school, listPath)).toContain('date=2026-01-15');
    await expect(page.getByTestId('calendarBox').getByText('2026-01', { exact: true })).toBeVisible();
  });

  test('the next day has no totals before it could be loaded', async ({ page, school, openScreen, letTimePass }) => {
    await openScreen('AttendanceReportClassList');
    await letTimePass(1000);
    school.goWrong(listPath, 'no answer');
    await leaveApp(page, () => letTimePass(60_000));
    await letTimePass(3000);
    await expect(page.getByText('The list could not be loaded.')).toBeVisible();
    await expect(page.getByTestId('summary')).toHaveCount(0);
    school.goRight();
    await button(page, 'Try Again').click();
    await letTimePass(1000);
    await expect(page.getByTestId('summary')).toBeVisible();
  });
});

test.describe(() => {
  test.use({ viewport: { width: 320, height: 568 } });

  for (const language of ['zh', 'cn', 'english'] as const) {
    test(`the columns line up on a narrow phone in ${language}`, async ({
      page,
      openHome,
      openScreen,
      letTimePass,
    }) => {
      await openHome({ language, os: 'ios', phone: { modelId: 'iPhone11,8' } });
      await openScreen('AttendanceReportClassList');
      await expect(page.getByTestId('bottomStrip')).toHaveCSS('height', '20px');
      const near = (columns: number[]) => columns.map((middle) => expect.closeTo(middle, -0.5));
      const columns = await middles(page.getByTestId('total'));
      const counts = classRows(page).first().getByRole('button');
      expect(columns).toHaveLength(9);
      expect(await middles(button(page, /^(Class Size|人數|人数)$/).locator('../*'))).toEqual(near(columns));
      expect((await middles(counts)).slice(1)).toEqual(near(columns));

      await counts.first().click();
      await letTimePass(500);
      await button(page, /^(Edit|點名|点名)$/).click();
      await alert(page).getByRole('button').last().click();
      const pupilColumns = (await middles(page.getByTestId('total'))).slice(-8);
      expect(await middles(page.getByRole('checkbox'))).toEqual(near(pupilColumns));
      expect(await middles(page.getByTestId('pupil').first().getByRole('radio'))).toEqual(near(pupilColumns));
    });
  }
});
