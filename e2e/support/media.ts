import type { Locator, Page } from '@playwright/test';
import type { School } from '../../school/server';
import { sentFields } from './requests';

/** The options of the open action sheet. */
export const options = (page: Page): Locator => page.getByRole('dialog').getByRole('button');

/** Reads the school's requests as they come: each call returns the new ones, as "get_year accessToken=<lokyi> lang=zh". */
export function newRequests(school: School): () => string[] {
  let seen = school.received.length;
  return () => {
    const lines = school.received.slice(seen).map((request) => {
      const fields = sentFields({ ...school, received: [request] }, request.path);
      return [request.path.split('/').at(-1), ...fields].join(' ');
    });
    seen = school.received.length;
    return lines;
  };
}

/** The texts of the rows that are rendered, in the order in which they stand. */
export const shown = (rows: Locator): Promise<string[]> =>
  rows.evaluateAll((nodes) =>
    nodes
      .map((node) => ({ box: node.getBoundingClientRect(), text: (node as HTMLElement).innerText }))
      .sort((one, other) => one.box.top - other.box.top || one.box.left - other.box.left)
      .map(({ text }) =>
        text
          .replace(/[\ue000-\uf8ff]/g, '')
          .trim()
          .replace(/\s*\n\s*/g, ' | '),
      ),
  );

/** Moves the list that holds these rows to its end, from a little above it. */
export async function scrollToEnd(rows: Locator, letTimePass: (milliseconds: number) => Promise<void>): Promise<void> {
  for (const above of [200, 0]) {
    await rows.first().evaluate((row, rest) => {
      let list = row.parentElement!;
      while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!;
      list.scrollTop = list.scrollHeight - list.clientHeight - rest;
    }, above);
    await letTimePass(300);
  }
}

/** What the app has opened outside itself. */
export const opened = (page: Page) =>
  page.evaluate(() => ({ tabs: window.phone.openedTabs.splice(0), links: window.phone.openedLinks.splice(0) }));

export const turning = (page: Page) => page.evaluate(() => window.phone.turning);
