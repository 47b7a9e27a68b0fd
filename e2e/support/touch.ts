import type { Locator, Page } from '@playwright/test';

type Point = [x: number, y: number];

const steps = 8;

/** Moves a finger in a straight line and lifts it. It takes no time. */
export async function drag(page: Page, [x, y]: Point, [toX, toY]: Point): Promise<void> {
  const finger = await page.context().newCDPSession(page);
  for (let step = 0; step <= steps; step += 1) {
    await finger.send('Input.dispatchTouchEvent', {
      type: step === 0 ? 'touchStart' : 'touchMove',
      touchPoints: [{ x: x + ((toX - x) * step) / steps, y: y + ((toY - y) * step) / steps }],
    });
  }
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** Pulls down a list that stands below the header and a filter bar. */
export const pullDown = (page: Page): Promise<void> => drag(page, [200, 300], [200, 520]);

/** A slow phone takes both taps before it shows anything. */
export async function tapAtOnce(first: Locator, second: Locator) {
  const other = await second.elementHandle();
  await first.evaluate((one: HTMLElement, two) => [one, two as HTMLElement].forEach((each) => each.click()), other);
}
