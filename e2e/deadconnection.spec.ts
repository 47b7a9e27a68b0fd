import type { RouteName } from '../src/shell';
import { expect, test } from './support';
import { leaveApp } from './support/attendance';
import { choose } from './support/locators';
import { scrollToEnd, shown } from './support/media';
import { reportParams } from './support/reports';
import { pullDown } from './support/touch';

const browsing = { showCreateDialog: false, editAlbumMode: false, removeAlbumMode: false };

/** What each screen shows of its list, once it is there. */
const screens: Record<string, [RouteName, shows: string | RegExp, params?: object][]> = {
  'parent with two children': [
    ['NewNoticeList', "Next month's lunch menu"],
    ['NewMessageList', '明天請帶雨衣'],
    ['CalendarList', 'Christmas holidays', { displayCalendar: true }],
    ['AttendanceList', 'On Time'],
    ['AlbumList', 'Art Time', { viewBy: 'STUDENT', ...browsing }],
    ['NewNoticeReceipt', '$219.00'],
    ['AIAlbumList', /Sports Day/],
    ['VideoList', /The story of the balloons/],
    ['Video', /The story of the balloons/],
    ['MemberList', 'Au Yeung Lok Yiu'],
    ['Library', /Little Bear Finds a Friend/],
    ['SchoolInfo', 'office@school.example'],
  ],
  'staff member': [
    ['AttendanceReportClassList', /Duckling Class/],
    ['AttendanceApproveLeave', 'Wong Yan Yin'],
    ['AlbumList', 'Christmas Show', { viewBy: 'SCHOOL', ...browsing }],
    ['NoticeReportNoticeList', '下月午餐餐單'],
    ['NoticeReportReadLogSummary', /Duckling Class/],
    ['NoticeReportReadLogByClass', 'Chan Lok Yi'],
    ['NoticeReportVoteResponseByItem', 'Choi Ka Wing'],
  ],
};

/** Those that can be pulled down. */
const pulled: RouteName[] = [
  'NewNoticeList',
  'NewMessageList',
  'NewNoticeReceipt',
  'AttendanceList',
  'AttendanceReportClassList',
  'AlbumList',
  'NoticeReportReadLogByClass',
];

/** Those that can't, but look again when the app comes back. */
const refreshed: RouteName[] = [
  'CalendarList',
  'NoticeReportNoticeList',
  'NoticeReportReadLogSummary',
  'VideoList',
  'Video',
  'MemberList',
  'Library',
];

for (const [situation, openings] of Object.entries(screens)) {
  test.describe(situation, () => {
    test.use({ situation: situation as 'staff member' });

    for (const [route, shows, params] of openings) {
      test(`${route} is not called empty without a connection, and loads again`, async ({
        page,
        school,
        openHome,
        openScreen,
        letTimePass,
      }) => {
        await openHome();
        await page.route(/\/(api|app)\//, (request) => request.abort());
        await openScreen(route, params ?? (situation === 'staff member' ? reportParams(school) : {}));
        await letTimePass(2000);
        const alert = page.getByRole('alertdialog').getByRole('button', { name: 'I Got It' });
        if (await alert.isVisible()) await alert.click();
        await expect(page.getByText('could not be loaded')).toBeVisible();
        await expect(page.getByText(/^No /)).toHaveCount(0);

        await page.unroute(/\/(api|app)\//);
        await page.getByRole('button', { name: 'Try Again' }).click();
        await letTimePass(3000);
        await expect(page.getByText(shows).first()).toBeVisible();
        await expect(page.getByText('could not be loaded')).toHaveCount(0);

        if (!pulled.includes(route) && !refreshed.includes(route)) return;
        await page.route(/\/(api|app)\//, (request) => request.abort());
        if (pulled.includes(route)) await pullDown(page);
        else await leaveApp(page, () => letTimePass(1000));
        await letTimePass(3000);
        await expect(page.getByText('could not be updated')).toBeVisible();
        await expect(page.getByText(shows).first()).toBeVisible();
        await page.unroute(/\/(api|app)\//);
        await page.getByRole('button', { name: 'Try Again' }).click();
        await letTimePass(3000);
        await expect(page.getByText('could not be updated')).toHaveCount(0);
      });
    }
  });
}

for (const [route, box, option] of [
  ['LibraryFilter', /^Category/, '自然 Nature'],
  ['VideoFilter', /^Year/, '2024-2025'],
] as const) {
  test(`${route} says that its choices are missing, and asks for them again`, async ({
    page,
    openHome,
    openScreen,
    letTimePass,
  }) => {
    await openHome();
    await page.route(/\/api\//, (request) => request.abort());
    await openScreen(route);
    const missing = page.getByText('The choices could not be loaded.');
    await expect(missing).toBeVisible();
    await page.unroute(/\/api\//);
    await page.getByRole('button', { name: 'Try Again' }).click();
    await letTimePass(1000);
    await expect(missing).toHaveCount(0);
    await choose(page, box, option);
    await expect(page.getByText(option)).toBeVisible();
  });
}

for (const [route, row] of [
  ['Library', 'book'],
  ['MemberList', 'person'],
  ['VideoList', 'video'],
] as const) {
  test(`${route} says that its rest is missing, and asks for it again`, async ({
    page,
    openHome,
    openScreen,
    letTimePass,
  }) => {
    const rows = page.getByTestId(row);
    const rest = page.getByText('The rest could not be loaded.');
    await openHome();
    await page.route(/\/api\//, (request) =>
      /\boffset=[1-9]/.test(request.request().postData() ?? '') ? request.abort() : request.continue(),
    );
    await openScreen(route);
    await scrollToEnd(rows, letTimePass);
    await letTimePass(1000);
    await expect(rest).toBeVisible();
    await expect(page.getByText(/^No more/)).toHaveCount(0);
    const last = (await shown(rows)).at(-1);

    await page.unroute(/\/api\//);
    await page.getByRole('button', { name: 'Try Again' }).click();
    await letTimePass(1000);
    await expect(rest).toHaveCount(0);
    await scrollToEnd(rows, letTimePass);
    expect((await shown(rows)).at(-1)).not.toBe(last);
  });
}
