import type { RouteName } from '../src/shell';
import { expect, test } from './support';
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
const pulled: RouteName[] = ['NewNoticeList', 'AttendanceList', 'AttendanceReportClassList', 'AlbumList'];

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

        if (!pulled.includes(route)) return;
        await page.route(/\/(api|app)\//, (request) => request.abort());
        await pullDown(page);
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
