import { expect, test } from '@playwright/test';
import { drawPlan, play, report } from './play';

/** A few of the days that `npm run storm` plays. */
const seeds = [1, 2, 4, 5, 7];

for (const seed of seeds) {
  test(`day ${seed}`, async ({ browser }) => {
    test.setTimeout(300_000);
    const plan = drawPlan(seed);
    const outcome = await play(browser, plan);
    expect(outcome.problem, report(plan, outcome)).toBeUndefined();
  });
}
