/*
 * Measures the staff's reports on notices with much data: opening a month's list, and flinging
 * through the counts of a survey and through a long list of names. Each measurement brings its own
 * situation and its own way to open the screen, and the shared helpers do the timing of frames and
 * the comparison.
 */
import type { Page } from '@playwright/test';
import type { NoticeSeed } from '../../school/world/notices';
import { manyNotices } from '../../school/world/notices/samples/many';
import { survey } from '../../school/world/notices/samples/survey';
import type { Situation } from '../../school/world/situations';
import type { RouteName } from '../../src/shell/routes/table';
import { navigate } from '../support/rootComponent';
import type { Measure } from './bench';
import { flinging, opening } from './shared/lists';

const member = { login: 'mswong', name: '黃敏儀' };

/**
 * The remainder keeps the notices within the current month: on the 14th the ages go from 0 to 13
 * days and start over, and on the 1st all are from today.
 */
const inThisMonth = (count: number): Situation => ({
  notices: manyNotices(count).map((notice, index) => ({ ...notice, daysAgo: index % new Date().getDate() })),
});

/** Gives the milliseconds from the end of the response until the first notices can be seen. */
const openMonthList = (page: Page): Promise<number> =>
  page.evaluate(async () => {
    const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    // Drops earlier entries, so the search below finds the request of this opening and not an
    // older one to the same address.
    performance.clearResourceTimings();
    window.rootComponent.state.navigator?.navigate('NoticeReportNoticeList', { displayCalendar: true });
    while (!document.querySelector('[data-testid=report-notice]')) await nextFrame();
    await nextFrame();
    const request = performance
      .getEntriesByType('resource')
      .find(({ name }) => name.endsWith('get_school_notice_list'))!;
    // Start plus duration is the moment the response ended. Taking both away leaves what the app
    // itself needed to show the list, without the school's time to answer.
    return performance.now() - request.startTime - request.duration;
  });

/**
 * Returns the opening function for one screen; `shows` is the exact text whose appearance means
 * that the report is there.
 */
const openReport = (screen: RouteName, shows: string) => async (page: Page) => {
  const start = Date.now();
  const titles = { noticeTitle: 'Notice', questionTitle: 'Question', mcTitle: 'Answer' };
  // Both report screens get the same parameters, so one opener serves them.
  await navigate(page, screen, { ...titles, noticeId: '4001', mcId: '00052001', mcType: 'NORMAL' });
  await page.getByText(shows, { exact: true }).first().waitFor({ timeout: 30_000 });
  return Date.now() - start;
};

const agreed: NoticeSeed = {
  title: survey.title,
  state: 'signed',
  questions: true,
  reply: [{ question: 'Will you join us?', answers: ['Yes, we will come'] }],
};

/** Further pupils, who have all signed as the seed says. */
const thousandPupils = Object.fromEntries(Array.from({ length: 1000 }, (_, index) => [`further${index}`, {}]));

export const measure: Measure = async (bench) => [
  {
    what: "from the response to a month's 1000 notices for the staff, beside 20",
    value: await opening(bench, {
      member,
      open: openMonthList,
      row: '[data-testid=report-notice]',
      few: inThisMonth(20),
      many: inThisMonth(1000),
    }),
    unit: 'times',
    atMost: 2,
  },
  {
    what: 'frames missed while flinging through the counts of 60 questions',
    value: await flinging(bench, {
      member,
      open: openReport('NoticeReportVoteResponseBySchool', '1.'),
      many: { notices: [survey] },
      flings: 5,
    }),
    unit: '%',
    atMost: 5,
  },
  {
    what: 'frames missed while flinging through a name list of 1000 persons',
    value: await flinging(bench, {
      member,
      open: openReport('NoticeReportVoteResponseByItem', '1.'),
      many: { notices: [agreed], accounts: thousandPupils },
    }),
    unit: '%',
    atMost: 5,
  },
];
