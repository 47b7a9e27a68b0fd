/*
 * Launches one browser, loads the chosen files of measurements from this folder one after the
 * other, and prints a line for each result. The returned boolean turns false once a value exceeds
 * its limit, but the remaining files still run.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { findBrowser } from '../support/browser';
import type { Measure } from './bench';
import { benchIn } from './bench';

/**
 * These two lie in the same folder but export no `measure`.
 */
const notMeasurements = ['bench.ts', 'index.ts'];

/** Runs every file of measurements in this folder, or those whose name is given, and prints what they found. */
export async function run(only: string[]): Promise<boolean> {
  const executablePath = findBrowser();
  const browser = await chromium.launch(executablePath === undefined ? {} : { executablePath });
  let good = true;
  const files = readdirSync(__dirname).filter((file) => file.endsWith('.ts') && !notMeasurements.includes(file));
  for (const file of files.filter((name) => only.length === 0 || only.includes(name.replace('.ts', '')))) {
    const { measure } = require(join(__dirname, file)) as { measure: Measure };
    for (const { what, value, unit, atMost } of await measure(benchIn(browser))) {
      // Written as a negated `<=` so that NaN, which `median` gives for an empty list, counts as a
      // failure; `value > atMost` would let it pass.
      const failed = atMost !== undefined && !(value <= atMost);
      good &&= !failed;
      const limit = atMost === undefined ? '' : `  (at most ${atMost}${failed ? ': TOO MUCH' : ''})`;
      console.log(`${value.toFixed(2).padStart(8)} ${unit.padEnd(6)} ${what}${limit}`);
    }
  }
  await browser.close();
  return good;
}
