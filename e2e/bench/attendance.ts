import type { Page } from '@playwright/test';
import { navigate } from '../support/rootComponent';
import { type Bench, type Measure, median, type OpenedApp } from './bench';
import { framesMissed } from './shared/lists';

const taps = 21;

async function openOverview({ openApp }: Bench, classes: number, pupilsEach: number): Promise<OpenedApp> {
  const app = await openApp({ member: 'mswong', situation: { registers: { classes, pupilsEach } } });
  app.page.setDefaultTimeout(60_000);
  await app.page.getByText('黃敏儀').first().waitFor();
  await navigate(app.page, 'AttendanceReportClassList', {});
  // The calendar folds after the load, and the list then returns to its top.
  await app.page.getByRole('button', { name: '月曆', expanded: false }).waitFor();
  return app;
}

async function flinging(bench: Bench): Promise<number> {
  const { page, close } = await openOverview(bench, 60, 25);
  const share = await framesMissed(page);
  await close();
  return share;
}

async function openBatch(bench: Bench, classes: number): Promise<OpenedApp> {
  const app = await openOverview(bench, classes, 20);
  for (const name of ['人數', '是', '點名', '批量方式保存'])
    await app.page.getByRole('button', { name, exact: true }).click();
  await app.page.getByRole('radio').nth(80).waitFor();
  await app.page.waitForTimeout(1000);
  return app;
}

/** Taps a status that is neither set nor marked; gives the milliseconds until its red mark has been drawn. */
const mark = (page: Page, turn: number): Promise<number> =>
  page.evaluate(async (index) => {
    const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    const free = '[role=radio][aria-checked=false][aria-selected=false]:not([aria-disabled=true])';
    const cell = document.querySelectorAll<HTMLElement>(free)[index * 3]!;
    await nextFrame();
    const start = performance.now();
    cell.click();
    while (cell.ariaSelected !== 'true') await nextFrame();
    await new Promise((resolve) => setTimeout(resolve));
    return performance.now() - start;
  }, turn);

async function marking(bench: Bench): Promise<number> {
  const few = await openBatch(bench, 1);
  const many = await openBatch(bench, 30);
  const times = { few: [] as number[], many: [] as number[] };
  for (let turn = 0; turn < taps; turn += 1) {
    times.few.push(await mark(few.page, turn));
    times.many.push(await mark(many.page, turn));
  }
  await few.close();
  await many.close();
  return median(times.many) / median(times.few);
}

export const measure: Measure = async (bench) => [
  {
    what: 'frames missed while flinging through an overview of 60 classes',
    value: await flinging(bench),
    unit: '%',
    atMost: 5,
  },
  { what: 'marking a status among 600 pupils, beside 20', value: await marking(bench), unit: 'times', atMost: 2 },
];
