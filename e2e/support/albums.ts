import type { Page } from '@playwright/test';
import type { School } from '../../school/server';
import { requestsTo, test as base } from '.';
import { button } from './locators';
import { drag } from './touch';

export { acknowledge, button } from './locators';

export const albumPath = (name: string) => `/api/app/school/album/${name}`;

/** A cell of a grid in its select mode, by its number. */
export const cell = (page: Page, number: number, kind = 'Photo') =>
  page.getByRole('checkbox', { name: `${kind} ${number}`, exact: true });

export const albumRow = (page: Page, name: string) => page.getByTestId('album').filter({ hasText: name });

export const albumNamed = (school: School, name: string) =>
  school.world.albums.find((one) => one.name.english === name)!;

/** One field's value in each request to a path. */
export const valuesSent = (school: School, path: string, field: string) =>
  requestsTo(school, path).map(({ fields }) => Object.fromEntries(fields)[field]);

/** Hands files to the system's picker, which `open` leads to; none cancels it. */
export async function pickFiles(page: Page, open: () => Promise<unknown>, names: string[]) {
  const opened = page.waitForEvent('filechooser');
  await open();
  const chooser = await opened;
  if (names.length === 0) await chooser.element().dispatchEvent('cancel');
  else await chooser.setFiles(names.map((name) => `school/sites/shelf/${name}`));
  return chooser;
}

/** Runs in the page, on the list in the middle of the window. */
function scrollListTo(top: number) {
  let node = document.elementFromPoint(150, 300);
  while (node && !/auto|scroll/.test(getComputedStyle(node).overflowY)) node = node.parentElement;
  if (node) node.scrollTop = top;
}

interface AlbumFlow {
  /** Opens the list in a view, and one of its albums if one is named. */
  openAlbums(viewBy: 'STUDENT' | 'SCHOOL', album?: string): Promise<void>;
  /** Opens a filter's wheel and confirms an option; of several that read the same, the last. */
  turnWheel(filter: string, option: string): Promise<void>;
  pullDown(): Promise<void>;
  scrollToEnd(): Promise<void>;
}

export const test = base.extend<AlbumFlow>({
  openAlbums: ({ page, openScreen, letTimePass }, provide) =>
    provide(async (viewBy, album) => {
      await openScreen('AlbumList', { viewBy, showCreateDialog: false, editAlbumMode: false, removeAlbumMode: false });
      if (album === undefined) return;
      await albumRow(page, album).click();
      await letTimePass(500);
    }),
  turnWheel: ({ page, letTimePass }, provide) =>
    provide(async (filter, option) => {
      await button(page, filter).click();
      await page.getByRole('radiogroup').getByText(option, { exact: true }).last().click();
      await button(page, 'Done').click();
      await letTimePass(200);
    }),
  pullDown: ({ page, letTimePass }, provide) =>
    provide(async () => {
      await page.evaluate(scrollListTo, 0);
      await letTimePass(200);
      await drag(page, [150, 200], [150, 420]);
      await letTimePass(1000);
    }),
  scrollToEnd: ({ page, letTimePass }, provide) =>
    provide(async () => {
      await page.evaluate(scrollListTo, 100_000);
      await letTimePass(500);
    }),
});
