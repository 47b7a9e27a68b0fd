import type { Page } from '@playwright/test';

export const attendance = '/api/app/school/attendance';

/** Puts the app into the background, and brings it back once `meanwhile` has ended. */
export async function leaveApp(page: Page, meanwhile: () => Promise<void>): Promise<void> {
  await page.evaluate(() => window.phone.setAppState('background'));
  await meanwhile();
  await page.evaluate(() => window.phone.setAppState('active'));
}
