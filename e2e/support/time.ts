import type { Page } from '@playwright/test';
import type { School } from '../../school/server';

const slice = 250;
/** How long, in real time, to wait for an answer: one that a test holds back must not stop the clock. */
const patience = 500;

/**
 * Runs the page's clock forward in short slices, and lets requests be answered after each: in a chain of timers and
 * requests the next timer starts only when an answer is there.
 */
export function passingTime(page: Page, school: School) {
  const underWay = new Set<Promise<unknown>>();
  page.on('request', (request) => {
    if (request.method() !== 'POST') return;
    const answered = request
      .response()
      .then((response) => response?.finished())
      .catch(() => {})
      .finally(() => underWay.delete(answered));
    underWay.add(answered);
  });

  return async (milliseconds: number) => {
    for (let passed = 0; passed < milliseconds; passed += slice) {
      const step = Math.min(slice, milliseconds - passed);
      await page.clock.runFor(step);
      school.passTime(step);
      if (underWay.size === 0) continue;
      await Promise.race([Promise.all(underWay), new Promise((resolve) => setTimeout(resolve, patience))]);
      underWay.clear();
    }
  };
}
