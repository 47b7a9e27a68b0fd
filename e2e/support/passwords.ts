import type { Page } from '@playwright/test';
import type { School } from '../../school/server';
import { mailbox } from '../../school/world/mailbox';
import { expect, requestsTo, test as base } from './account';

interface PasswordFlow {
  /** The open alert says this; then one of its buttons is tapped. */
  answer(text: string | RegExp, button?: string): Promise<void>;
}

export const test = base.extend<PasswordFlow>({
  answer: async ({ page, press }, provide) => {
    await provide(async (text, button = 'I Got It') => {
      await expect(page.getByRole('alertdialog')).toContainText(text);
      await expect(page.getByTestId('busy')).toHaveCount(0);
      await press(button);
    });
  },
});

export { currentScreen, expect, requestsTo, sentFields } from '.';

export const newestCode = (school: School): string => mailbox(school.world)[0]?.code ?? '';

/** The `cbs` header of the last request to a path. */
export const cbsOf = (school: School, path: string) => requestsTo(school, path).at(-1)?.headers['cbs'];

export const deviceIdOf = (page: Page) => page.evaluate(() => window.rootComponent.state.deviceId);

/** Time that the person spends in another app: the clock goes on, the app's timers don't. */
export const jumpClock = (page: Page, milliseconds: number) =>
  page.evaluate((jump) => {
    const { now } = Date;
    Date.now = () => now() + jump;
  }, milliseconds);

/** Collects the diagnostic log from now on. */
export function watchLog(page: Page): string[] {
  const lines: string[] = [];
  page.on('console', (message) => lines.push(message.text()));
  return lines;
}
