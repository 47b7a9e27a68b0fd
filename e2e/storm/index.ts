import { availableParallelism } from 'node:os';
import { type Browser, chromium } from '@playwright/test';
import { findBrowser, flowSwitches } from '../support/browser';
import { drawPlan, kindOf, parsePlan, play, report, shorten } from './play';

/** Plays the given day, else new ones until it is stopped. */
export async function run(day?: string): Promise<boolean> {
  const executablePath = findBrowser();
  const browser = await chromium.launch({ ...(executablePath && { executablePath }), args: flowSwitches });
  if (day === undefined) return playOn(browser);
  const plan = parsePlan(day);
  const outcome = await play(browser, plan);
  console.log(report(plan, outcome));
  await browser.close();
  return outcome.problem === undefined;
}

/** Several days at once. Of those that break the same rule, only the first is shortened and shown. */
async function playOn(browser: Browser): Promise<never> {
  const { SEED, WORKERS } = process.env;
  let seed = Number(SEED ?? Date.now() % 1_000_000);
  let [played, failed] = [0, 0];
  const known = new Set<string>();
  const work = async (): Promise<never> => {
    for (;;) {
      const plan = drawPlan(seed++);
      const outcome = await play(browser, plan);
      played += 1;
      if (outcome.problem !== undefined) {
        failed += 1;
        const isNew = !known.has(kindOf(outcome));
        known.add(kindOf(outcome));
        console.log(`\n\nDay ${plan.seed}: ${kindOf(outcome)}${isNew ? ' (is being shortened)' : ''}`);
        if (isNew) console.log(`\n\nDay ${plan.seed}: ${report(...(await shorten(browser, plan, outcome)))}`);
      }
      process.stdout.write(`\r  ${played} days played, ${failed} failed, ${known.size} rules broken `);
    }
  };
  return Promise.race(Array.from({ length: Number(WORKERS ?? availableParallelism()) }, work));
}
