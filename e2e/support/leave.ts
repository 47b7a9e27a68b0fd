import type { Locator, Page } from '@playwright/test';
import { expect, test as base } from '.';
import { attendance } from './attendance';
import { answer, button, rowTexts } from './locators';

export const paths = {
  ownList: `${attendance}/get_request_list_by_user`,
  schoolList: `${attendance}/get_request_list`,
  send: `${attendance}/leave_request`,
  update: `${attendance}/leave_request_update`,
  cancel: `${attendance}/delete_request`,
  decide: `${attendance}/approval`,
  declare: `${attendance}/update_temperature`,
  pupils: `${attendance}/get_student_list`,
};

export const form = (page: Page): Locator => page.getByTestId('leave-form');
export const rows = (page: Page): Locator => page.getByTestId('leave-row');
export const row = (page: Page, text: string): Locator => rows(page).filter({ hasText: text });
export const tabs = (page: Page): Locator => page.getByRole('tab');
export const tab = (page: Page, name: string): Locator => tabs(page).filter({ hasText: name });
export const radio = (page: Page, name: string): Locator => page.getByRole('radio', { name });
export const temperature = (page: Page): Locator => page.getByRole('textbox', { name: 'Body Temperature' });
export const remark = (page: Page): Locator => page.getByRole('textbox', { name: /Remarks|備註/ });

/** The first days of the listed requests, from the top. */
export const listedDays = async (page: Page): Promise<string[]> =>
  (await rowTexts(rows(page))).map((text) => /\d{4}\/\d\d\/\d\d/.exec(text)![0]);

/** Picks a day in Android's calendar, so many months from the field's. */
export async function pickDay(page: Page, field: 'Start' | 'End', day: string, months = 0): Promise<void> {
  await button(page, new RegExp(`^${field} Date`)).click();
  const picker = page.getByRole('dialog');
  for (let turn = 0; turn < Math.abs(months); turn += 1) {
    await button(picker, months > 0 ? 'Next month' : 'Previous month').click();
  }
  await button(picker, day).click();
  await button(picker, 'Confirm').click();
}

export async function choosePhoto(page: Page, opener: string, file: string): Promise<void> {
  await button(page, opener).click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Choose from Library').click();
  await (await chooser).setFiles(file);
}

export async function fillPersonalLeave(page: Page): Promise<void> {
  await radio(page, 'Personal Leave').click();
  await remark(page).fill('A wedding');
}

interface LeaveFlow {
  /** The parent's screen, with the blank form that slides in by itself. */
  openForm(displayCalendar?: boolean): Promise<void>;
  /** The same with that form closed again. */
  openList(displayCalendar?: boolean): Promise<void>;
  openReview(): Promise<void>;
  /** Acknowledges an outcome, and waits for the reload that may follow. */
  gotIt(): Promise<void>;
  /** The browser reports a scroll with its next real frame, while the list renders its rows by the page's clock. */
  expectScrolledTo(text: string): Promise<void>;
}

export const test = base.extend<LeaveFlow>({
  openForm: ({ openScreen, letTimePass }, provide) =>
    provide(async (displayCalendar = true) => {
      await openScreen('AttendanceApplyLeave', { displayCalendar, displayForm: false });
      await letTimePass(200);
    }),
  openList: ({ openForm, pressBack }, provide) =>
    provide(async (displayCalendar) => {
      await openForm(displayCalendar);
      await pressBack();
    }),
  openReview: ({ openScreen }, provide) =>
    provide(() => openScreen('AttendanceApproveLeave', { displayCalendar: true, displayForm: false })),
  gotIt: ({ page, letTimePass }, provide) =>
    provide(async () => {
      await answer(page, 'I Got It');
      await letTimePass(1200);
    }),
  expectScrolledTo: ({ page, letTimePass }, provide) =>
    provide((text) =>
      expect(async () => {
        await letTimePass(200);
        await expect(row(page, text).first()).toBeInViewport({ ratio: 1, timeout: 200 });
      }).toPass({ timeout: 10_000 }),
    ),
});
