import { availableParallelism } from 'node:os';
import { type Browser, chromium } from '@playwright/test';
import { findBrowser, flowSwitches } from '../support/browser';
import { drawPlan, kindOf, type Outcome, parsePlan, type Plan, play, report, shorten } from './play';

let current: Promise<Browser> | undefined;

function openBrowser(): Promise<Browser> {
  const executablePath = findBrowser();
  return (current ??= chromium
    .launch({ ...(executablePath && { executablePath }), args: flowSwitches })
    .then((browser) => browser.once('disconnected', () => (current = undefined))));
}

/** A browser that ends, or a machine too busy for a page, breaks no rule: then the day is played again. */
async function playThrough(plan: Plan): Promise<Outcome> {
  for (let tries = 1; ; tries += 1) {
    const outcome = await play(await openBrowser(), plan);
    if (!outcome.isCutShort || tries === 3) return outcome;
  }
}

/** Plays the given day, else new ones until it is stopped. */
export async function run(day?: string): Promise<boolean> {
  if (day === undefined) return playOn();
  const plan = parsePlan(day);
  const outcome = await playThrough(plan);
  console.log(report(plan, outcome));
  return outcome.problem === undefined;
}

/** Several days at once. Of those that break the same rule, only the first is shortened and shown. */
async function playOn(): Promise<never> {
  const { SEED, WORKERS } = process.env;
  let seed = Number(SEED ?? Date.now() % 1_000_000);
  let [played, failed] = [0, 0];
  const known = new Set<string>();
  const work = async (): Promise<never> => {
    for (;;) {
      const plan = drawPlan(seed++);
      const outcome = await playThrough(plan);
      played += 1;
      if (outcome.problem !== undefined) {
        failed += 1;
        const isNew = !known.has(kindOf(outcome));
        known.add(kindOf(outcome));
        console.log(`\n\nDay ${plan.seed}: ${kindOf(outcome)}${isNew ? ' (is being shortened)' : ''}`);
        if (isNew) console.log(`\n\nDay ${plan.seed}: ${report(...(await shorten(playThrough, plan, outcome)))}`);
      }
      process.stdout.write(`\r  ${played} days played, ${failed} failed, ${known.size} rules broken `);
    }
  };
  return Promise.race(Array.from({ length: Number(WORKERS ?? availableParallelism()) }, work));
}
