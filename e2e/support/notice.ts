import type { Locator, Page } from '@playwright/test';
import { type Opening, test as base } from '.';

interface NoticeFlow {
  /** Signs the situation's member in and opens its first notice from the list. */
  openNotice(opening?: Opening): Promise<void>;
}

export const test = base.extend<NoticeFlow>({
  openNotice: async ({ page, school, openHome, openScreen, letTimePass }, provide) => {
    await provide(async (opening = {}) => {
      await openHome(opening);
      await openScreen('NewNoticeList', { noticePutTop: [] });
      await page
        .getByText(school.world.notices[0]!.title[opening.language ?? 'english'])
        .last()
        .click();
      await letTimePass(2000);
    });
  },
});

export { expect } from '.';
export { lastButton as button } from './locators';

export const question = (page: Page, number: number): Locator => page.getByTestId(`question-${number}`);

/** An answer of a question, by its title; a chosen one may have a hint behind it, in brackets. */
export const answer = (page: Page, number: number, title: string): Locator => {
  const name = new RegExp(`^${title.replace(/[.?()]/g, '\\$&')}(\\(|$)`);
  const one = question(page, number);
  return one.getByRole('radio', { name }).or(one.getByRole('checkbox', { name }));
};
