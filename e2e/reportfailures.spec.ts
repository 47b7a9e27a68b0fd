import type { Page } from '@playwright/test';
import type { Fault } from '../school/core/faults';
import type { RouteName } from '../src/shell/routes/table';
import { currentScreen, expect, requestsTo, test } from './support';
import { button } from './support/notice';
import { call, reportParams, rowsOf, same, summaryBar } from './support/reports';

const questions = [{ title: same('What?'), required: true, answers: [{ title: same('Scarf'), price: 19.9 }] }];
const reply = [{ question: 'What?', answers: ['Scarf'], quantities: [2] }];

test.use({ situation: { who: 'mswong', notices: [{ title: same('Order'), state: 'signed', questions, reply }] } });

type ShowsFailure = (page: Page, code: string) => Promise<void>;

/** Without a response nobody knows whether the list is empty. */
const list =
  (showsRefusal: (page: Page) => Promise<void>): ShowsFailure =>
  (page, code) =>
    code ? showsRefusal(page) : expect(page.getByText('The list could not be loaded.')).toBeVisible();

const noRecord = list((page) => expect(page.getByText('No Record')).toBeVisible());

const emptyTable: ShowsFailure = async (page, code) => {
  const figures = code
    ? 'Signed 0%, Read 0%, Signed 0, Read 0, Unread 0'
    : 'Signed –, Read –, Signed –, Read –, Unread –';
  await expect(summaryBar(page)).toHaveAccessibleName(new RegExp(`^Summary, ${figures}`));
  await expect(page.getByText('The list could not be loaded.')).toHaveCount(code ? 0 : 1);
  expect(await rowsOf(page, 'table-row')).toEqual([]);
};

/** Each screen with its call, and how it shows a failure. */
const screens: [RouteName, string, ShowsFailure][] = [
  ['NoticeReportNoticeList', 'get_school_notice_list', noRecord],
  ['NoticeReportReadLogSummary', 'get_group_list', emptyTable],
  ['NoticeReportReadLogByClass', 'get_readlog_list', emptyTable],
  [
    'NoticeReportVoteResponseByUser',
    'get_response_by_user',
    (page, code) => {
      const refusal = `Failed to open the content\nError Code:${code}`;
      return expect(page.getByText(code ? refusal : 'The page could not be loaded.')).toBeVisible();
    },
  ],
  [
    'NoticeReportVoteResponseBySchool',
    'get_vote_result',
    (page) => expect(page.getByText('Tap to retry')).toBeVisible(),
  ],
  ['NoticeReportVoteResponseByItem', 'get_vote_result_user_list', noRecord],
  [
    'NewNoticeReportNoticeList',
    'get_report_url',
    (page) => expect(page.getByRole('alertdialog')).toContainText('Fail to open the report.'),
  ],
];

const faults: [Fault, string][] = [
  [{ result: 0 }, '0'],
  ['no answer', ''],
  ['no JSON', ''],
  [{ result: 1 }, ''],
];

for (const [screen, name, showsFailure] of screens) {
  test(`${screen} shows a refusal, a dead connection and an unreadable response`, async ({
    page,
    school,
    openScreen,
    pressBack,
  }) => {
    for (const [fault, code] of faults) {
      school.goWrong(call(name), fault, 1);
      await openScreen(screen, reportParams(school));
      await showsFailure(page, code);
      await expect(page.getByRole('progressbar')).toHaveCount(0);
      await (screen === 'NewNoticeReportNoticeList' ? button(page, 'I Got It').click() : pressBack());
      expect(await currentScreen(page)).toBe('MainScreen');
    }
    expect(requestsTo(school, call(name))).toHaveLength(faults.length);
  });

  test(`${screen} survives odd responses`, async ({ school, openHome, openScreen, trySpoiltResponses }) => {
    // The questions of a reply are read as the notice page's are, whose own flows spoil every field.
    const options = name === 'get_response_by_user' ? { only: /^(?!.*answer\.0\.)/ } : {};
    await openHome();
    await trySpoiltResponses(call(name), () => openScreen(screen, reportParams(school)), options);
  });
}

test('the counts and the web report recover by their retry', async ({ page, school, openScreen }) => {
  school.goWrong(call('get_vote_result'), { spoil: { at: ['data', 'rows', '0', 'items'], value: null } }, 2);
  await openScreen('NoticeReportVoteResponseBySchool', reportParams(school));
  await page.getByText('Tap to retry').click();
  await page.getByText('Tap to retry').click();
  await expect(page.getByRole('button', { name: 'Scarf' })).toBeEnabled();

  school.goWrong(call('get_report_url'), 'no answer', 2);
  await openScreen('NewNoticeReportNoticeList');
  await button(page, 'Retry').click();
  await button(page, 'Retry').click();
  await expect(page.frameLocator('iframe').getByRole('button', { name: 'Order' })).toBeVisible();
});

test("the back key is an open picker's cancel; the header closes the screen with it", async ({
  page,
  school,
  openScreen,
  pressBack,
}) => {
  for (const [screen, opener] of [
    ['NoticeReportNoticeList', 'All Categories'],
    ['NoticeReportReadLogByClass', 'All'],
    ['NoticeReportVoteResponseByItem', 'Choose a class'],
  ] as const) {
    for (const goBack of [pressBack, () => button(page, 'Back').click()]) {
      await openScreen(screen, reportParams(school));
      await button(page, opener).click();
      await expect(page.getByRole('radiogroup')).toBeVisible();
      await goBack();
      await expect(page.getByRole('radiogroup')).toHaveCount(0);
      if (goBack === pressBack) {
        expect(await currentScreen(page)).toBe(screen);
        await pressBack();
      }
      expect(await currentScreen(page)).toBe('MainScreen');
    }
  }
});

test.describe('a teacher with a child at the school', () => {
  test.use({ situation: 'staff member with a child' });

  test("switches in mid-request: no page is asked for in the child's name", async ({
    page,
    school,
    openHome,
    openScreen,
    letTimePass,
  }) => {
    await openHome();
    const release = school.hold(call('get_readlog_list'));
    await openScreen('NoticeReportReadLogByClass', reportParams(school));
    await openScreen('Account');
    await page.getByText('tszching').last().click();
    await letTimePass(3000);
    release();
    await letTimePass(1000);
    expect(await page.evaluate(() => String(window.rootComponent.state.asyncStorage.id))).toBe('2104');
    await expect(page.getByTestId('table-head')).toHaveCount(0);
    expect(requestsTo(school, call('get_readlog_list')).map(({ member }) => member)).toEqual(['msho']);
  });
});
