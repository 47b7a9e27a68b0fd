import type { Locator, Page } from '@playwright/test';
import type { School } from '../../school/server';
import { installPageClock } from './pageClock';
import { requestIdHeader, trackPageWork } from './pageWork';

/** What a tap takes on the page's clock: enough for a dialog, a sheet or a screen to slide in or out. */
export const tapTime = 500;

/** From the first screen to the home screen with its members and badges. */
export const startUpTime = 6_000;

/** For a screen to slide in and ask for its data. */
export const loadTime = 1_500;

/**
 * How long the page may work in real time before a flow gives up. The first one after a start of the development server
 * waits for the bundle.
 */
const patience = process.env['DEV_SERVER'] ? 150_000 : 40_000;

/** The clocks of the school and of the pages in web views catch up with the app's after each slice. */
const slice = 2_000;

export interface Time {
  pass(milliseconds: number): Promise<void>;
  /** Taps within these steps take no time. */
  instantly(steps: () => Promise<unknown>): Promise<void>;
  /** Lets the page come to rest, acts, and lets the time of a tap pass. */
  tap<Result>(action: () => Promise<Result>): Promise<Result>;
}

const times = new WeakMap<Page, Time>();

/** The clock of a flow's page, for helpers that are handed only the page. */
export const timeOf = (page: Page): Time => times.get(page)!;

/** Stops the clock of a page that has not been loaded yet. */
export async function stopTime(page: Page, school: School, now: Date): Promise<Time> {
  await page.exposeFunction('whenHeld', (id: string) => school.whenHeld((headers) => headers[requestIdHeader] === id));
  await page.addInitScript({
    content: `(${String(trackPageWork)})('${requestIdHeader}', ${patience}); (${String(installPageClock)})(${now.getTime()});`,
  });

  const run = (milliseconds: number) =>
    page.evaluate(async (time) => {
      if (time > 0) await window.pageWork.layout();
      await window.runClock?.(time);
    }, milliseconds);

  async function pass(milliseconds: number) {
    let left = milliseconds;
    do {
      const step = Math.min(slice, left);
      await run(step);
      school.passTime(step);
      const webViews = page.frames().filter((frame) => frame.url() === 'about:srcdoc');
      // A web view may be gone by now.
      for (const frame of webViews) await frame.evaluate((time) => window.runClock?.(time), step).catch(() => {});
      if (webViews.length > 0) await run(0);
      left -= step;
    } while (left > 0);
  }

  let tapsTakeTime = true;
  const time: Time = {
    pass,
    async instantly(steps) {
      tapsTakeTime = false;
      await steps().finally(() => (tapsTakeTime = true));
    },
    async tap(action) {
      await run(0);
      const result = await action();
      await pass(tapsTakeTime ? tapTime : 0);
      return result;
    },
  };
  times.set(page, time);
  timeTaps(page);
  for (const name of ['install', 'runFor', 'fastForward', 'pauseAt', 'resume', 'setFixedTime'] as const) {
    page.clock[name] = () => Promise.reject(new Error('This page has a clock of its own: use letTimePass.'));
  }
  return time;
}

let tapsAreTimed = false;

/** Playwright has no hook around an action, so the locators' own methods are wrapped, once in each worker. */
function timeTaps(page: Page): void {
  if (tapsAreTimed) return;
  tapsAreTimed = true;
  const locators = Object.getPrototypeOf(page.locator('html')) as Record<string, (...args: unknown[]) => Promise<void>>;
  for (const name of ['click', 'dblclick', 'tap', 'press', 'blur'] satisfies (keyof Locator)[]) {
    const action = locators[name]!;
    locators[name] = function (this: Locator, ...args) {
      // Called under its own name, which Playwright reads from the stack for its messages.
      const act = () => (Object.create(this, { [name]: { value: action } }) as typeof locators)[name]!(...args);
      return times.get(this.page())?.tap(act) ?? act();
    };
  }
}
