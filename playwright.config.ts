import { defineConfig } from '@playwright/test';
import { findBrowser, flowSwitches } from './e2e/support/browser';
import { contraryHabits, type Habits } from './school/world/habits';

/** Flows in a real browser: each test has a school of its own, so they all run side by side. */
export default defineConfig<{ habits: Partial<Habits> }>({
  testDir: 'e2e',
  fullyParallel: true,
  forbidOnly: Boolean(process.env['CI']),
  // A machine that stumbles once costs a second try there, not the whole run; the report names such a flow.
  retries: process.env['CI'] ? 1 : 0,
  reporter: 'list',
  // The first flow after a start of the development server waits for the bundle.
  timeout: process.env['DEV_SERVER'] ? 180_000 : 60_000,
  expect: { timeout: 5_000 },
  use: {
    viewport: { width: 390, height: 844 },
    actionTimeout: 10_000,
    hasTouch: true,
    isMobile: true,
    launchOptions: { executablePath: findBrowser(), args: flowSwitches },
    screenshot: 'only-on-failure',
    // Recording is costly; `--trace on` records a flow that needs a closer look.
    trace: { mode: 'on-first-retry', screenshots: false },
  },
  // The main flow of each module is played once more at a school whose back ends do all they may do otherwise.
  projects: [{}, { name: 'other habits', grep: /@any-school/, use: { habits: contraryHabits } }],
});
