import type { Locator, Page } from '@playwright/test';

/** A tile of the home screen by its title. Its name goes on with what its badges say: "Notice, 2 new". */
export const tile = (page: Page, title: string): Locator =>
  page.getByRole('button', { name: new RegExp(`^${title}(, |$)`) });
