/*
 * Measures the leave screens under load: how smoothly a teacher's list of 1000 requests scrolls,
 * and how much a key in the remark slows down when 200 requests lie under the form instead of 5.
 * The typing result is a ratio of two medians, so the machine's own speed largely cancels out.
 */
import type { Page } from '@playwright/test';
import { manyRequests } from '../../school/world/leave';
import { navigate } from '../support/rootComponent';
import { type Bench, type Measure, median, type OpenedApp } from './bench';
import { flinging } from './shared/lists';

/**
 * An odd number, so the median is the one in the middle: the 21st of 41 sorted times.
 */
const keys = 41;

async function open(page: Page, screen: 'AttendanceApplyLeave' | 'AttendanceApproveLeave'): Promise<number> {
  const start = Date.now();
  await navigate(page, screen, { displayCalendar: false, displayForm: false });
  await page.getByTestId('leave-row').first().waitFor({ state: 'attached', timeout: 60_000 });
  return Date.now() - start;
}

/**
 * Leaves the remark in focus, which `type` relies on: it inserts its letter wherever the focus is.
 */
async function openForm({ openApp }: Bench, requests: number): Promise<OpenedApp> {
  const app = await openApp({ member: 'lokyi', situation: { leaveRequests: manyRequests(requests) } });
  app.page.setDefaultTimeout(60_000);
  await app.page.getByText('陳樂怡').first().waitFor();
  await open(app.page, 'AttendanceApplyLeave');
  await app.page.getByRole('button', { name: '關閉' }).waitFor();
  await app.page.locator('textarea').focus();
  return app;
}

/** The milliseconds from a key in the remark to the form that is rendered and laid out with it. */
const type = (page: Page): Promise<number> =>
  page.evaluate(async () => {
    // Starting at a frame keeps work left over from the previous key out of this one's time.
    await new Promise((resolve) => requestAnimationFrame(resolve));
    const start = performance.now();
    document.execCommand('insertText', false, 'a');
    // Lets pending microtasks run, in which React may render; reading the rectangle then forces
    // the layout into the measured time.
    await Promise.resolve();
    document.body.getBoundingClientRect();
    return performance.now() - start;
  });

async function typing(bench: Bench): Promise<number> {
  const few = await openForm(bench, 5);
  const many = await openForm(bench, 200);
  const times = { few: [] as number[], many: [] as number[] };
  // The two pages take turns key by key, so a slow spell of the machine hits both alike.
  for (let key = 0; key < keys; key += 1) {
    times.few.push(await type(few.page));
    times.many.push(await type(many.page));
  }
  // A key that never reached the field would look very fast. The remark starts empty, so 41 keys
  // must leave 41 letters.
  if ((await many.page.locator('textarea').inputValue()).length !== keys) throw new Error('Keys were lost.');
  await few.close();
  await many.close();
  return median(times.many) / median(times.few);
}

export const measure: Measure = async (bench) => [
  {
    what: 'frames missed while flinging through 1000 leave requests',
    value: await flinging(bench, {
      open: (page) => open(page, 'AttendanceApproveLeave'),
      many: { leaveRequests: manyRequests(1000, { perDay: 8 }) },
      member: { login: 'mswong', name: '黃敏儀' },
    }),
    unit: '%',
    atMost: 5,
  },
  {
    what: 'a key in the remark over 200 leave requests, beside 5',
    value: await typing(bench),
    unit: 'times',
    atMost: 1.5,
  },
];
