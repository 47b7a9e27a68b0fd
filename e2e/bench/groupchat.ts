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

/** The milliseconds that the page works on one typed letter, with so many older pages loaded. */
async function typing({ openApp }: Bench, situation: SituationName, olderPages: number): Promise<number> {
  const { page, close } = await openApp({ member: 'mswong', situation });
  await page.getByText('黃敏儀').first().waitFor({ timeout: 60_000 });
  await openRoom(page);
  const older = page.getByText('載入較早的訊息');
  for (let count = 0; count < olderPages; count += 1) {
    await older.dispatchEvent('click');
    await older.waitFor();
  }
  await page.locator('textarea').focus();
  await page.waitForTimeout(2000);
  const times = await page.evaluate(async () => {
    const found: number[] = [];
    for (const letter of 'Please bring a water bottle and a hat tomorrow.') {
      const start = performance.now();
      document.execCommand('insertText', false, letter);
      // React renders before the event ends, or right after it; the layout is part of the cost.
      await Promise.resolve();
      document.body.getBoundingClientRect();
      found.push(performance.now() - start);
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
    return found;
  });
  await close();
  return median(times);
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
    value: (await typing(bench, '2500 chat records', 4)) / (await typing(bench, '20 chat messages', 0)),
    unit: 'times',
    atMost: 1.5,
  },
  { what: 'frames missed while flinging back through 500', value: await flinging(bench, room), unit: '%', atMost: 10 },
];
