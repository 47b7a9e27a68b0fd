import type { Page } from '@playwright/test';
import type { SituationName } from '../../school/world/situations';
import { type Bench, type Measure, median } from './bench';
import { flinging, type ListScreen, opening } from './shared/lists';

/** Gives the milliseconds from the tap on the group's row until its newest messages can be seen. */
async function openRoom(page: Page): Promise<number> {
  await page.evaluate(() => window.rootComponent.state.navigator?.navigate('GroupChatMain', {}));
  const row = page.getByRole('button', { name: /^蝴蝶/ });
  await row.getByText('黃敏儀', { exact: true }).waitFor({ timeout: 60_000 });
  await page.waitForTimeout(500);
  return row.evaluate(async (element: HTMLElement) => {
    const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    const start = performance.now();
    element.click();
    while (!document.querySelector('[role=article]')) await nextFrame();
    await nextFrame();
    return performance.now() - start;
  });
}

const room: ListScreen = {
  open: openRoom,
  // The search bar, as the messages are gone before the room is.
  row: 'input[aria-label=訊息關鍵字]',
  scroller: '[data-testid=messages]',
  few: '50 chat messages',
  many: '500 chat messages',
  member: { login: 'mswong', name: '黃敏儀' },
};

/** Opens a room with so many older pages loaded, and the message field in focus. */
async function openComposer({ openApp }: Bench, situation: SituationName, olderPages: number) {
  const app = await openApp({ member: 'mswong', situation });
  await app.page.getByText('黃敏儀').first().waitFor({ timeout: 60_000 });
  await openRoom(app.page);
  const older = app.page.getByText('載入較早的訊息');
  for (let count = 0; count < olderPages; count += 1) {
    await older.dispatchEvent('click');
    await older.waitFor();
  }
  await app.page.locator('textarea').focus();
  await app.page.waitForTimeout(2000);
  return app;
}

/** Runs in the page: the milliseconds that it works on each letter of a word. */
async function typeWord(): Promise<number[]> {
  const times: number[] = [];
  for (const letter of 'tomorrow ') {
    const start = performance.now();
    document.execCommand('insertText', false, letter);
    // React renders before the event ends, or right after it; the layout is part of the cost.
    await Promise.resolve();
    document.body.getBoundingClientRect();
    times.push(performance.now() - start);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  return times;
}

/** How many times longer a typed letter takes with many messages loaded. Word by word, since the machine's speed varies. */
async function typing(bench: Bench): Promise<number> {
  const many = await openComposer(bench, '2500 chat records', 4);
  const few = await openComposer(bench, '20 chat messages', 0);
  const times = { many: [] as number[], few: [] as number[] };
  for (let word = 0; word < 7; word += 1) {
    for (const [which, { page }] of Object.entries({ many, few })) {
      await page.bringToFront();
      times[which as keyof typeof times].push(...(await page.evaluate(typeWord)));
    }
  }
  await many.close();
  await few.close();
  return median(times.many) / median(times.few);
}

export const measure: Measure = async (bench) => [
  {
    what: 'opening a room of 500 messages, beside one of 50',
    value: await opening(bench, room),
    unit: 'times',
    atMost: 2,
  },
  {
    what: 'a typed letter with 2100 messages loaded, beside 20',
    value: await typing(bench),
    unit: 'times',
    atMost: 1.5,
  },
  { what: 'frames missed while flinging back through 500', value: await flinging(bench, room), unit: '%', atMost: 10 },
];
