import { expect, type Locator, type Page } from '@playwright/test';
import type { School } from '../../school/server';

export const call = (name: string) => `/api/app/school/notice/${name}`;

/** Two of the calls are answered in the school's own language, whatever the app's. */
export { same } from '../../school/world/words';

/** The parameters of every report screen: for the first notice, Butterfly Class, Lok Yi and the first answer. */
export function reportParams(school: School, changes: object = {}) {
  const { id, title, questions } = school.world.notices[0]!;
  const answer = questions[0]?.answers[0];
  return {
    ...{ displayCalendar: true, noticeId: id, noticeTitle: title.english, voteStatus: 'Y' },
    ...{ className: 'Butterfly Class', classId: '521', userType: 'STUDENT', filterMode: 'All' },
    ...{ userId: '2101', userName: 'Chan Lok Yi' },
    ...{ mcId: answer?.id, mcType: answer?.type, mcTitle: answer?.title.english, questionTitle: 'Question' },
    ...changes,
  };
}

/** The rendered rows of the screen on top, from top to bottom. */
export const rowsOf = (page: Page, testId: string): Promise<string[]> =>
  page.evaluate(
    (id) =>
      [...document.querySelectorAll<HTMLElement>(`[data-testid=${id}]`)]
        .filter((row) => !row.closest('[aria-hidden=true]'))
        .map((row) => row.getAttribute('aria-label') ?? row.innerText.replace(/\s+/g, ' ')),
    testId,
  );

export const summaryBar = (page: Page): Locator => page.getByRole('group', { name: /^Summary/ });

/** Turns the open wheel to an entry and confirms it. */
export async function pick(page: Page, entry: string, confirm = 'Confirm'): Promise<void> {
  await page.getByRole('radio', { name: entry, exact: true }).click();
  await page.getByRole('radio', { name: entry, exact: true, checked: true }).waitFor();
  await page.getByRole('button', { name: confirm }).click();
}

/** The browser reports a scroll with its next real frame, while the list follows it by the page's clock. */
export const onceScrolled = (letTimePass: (milliseconds: number) => Promise<void>, check: () => Promise<void>) =>
  expect(() => letTimePass(200).then(check)).toPass({ timeout: 10_000, intervals: [100] });
