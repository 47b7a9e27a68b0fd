import type { Page } from '@playwright/test';
import { lunchMenu } from '../school/world/notices/samples/health';
import { same } from '../school/world/words';
import { expect, test } from './support';

const text = '<p>Please read this to the end, since you are asked to sign it.</p>'.repeat(12);
const end = '<p>Chow Hiu Laam, Principal</p>';

/** What schools send, and whether its height changes after three seconds. */
const letters: [name: string, html: string, changes?: boolean][] = [
  ['one </div> too many', `<div>${text}</div></div>Bring a towel.${text}</div></body></html>${end}`],
  ['a box that is too low on a phone', `<div style="height: 200px">${text}${end}</div>`],
  ['places of its own', `<div style="position: absolute; top: 900px">${end}</div>`],
  [
    'heights of the window',
    `<style>.top { min-height: 100vh }</style><div class="top">${text}</div><div style="height: 50vh"></div>${end}`,
  ],
  [
    'a style sheet from elsewhere that makes it as high as the window',
    `<link rel="stylesheet" href="{school}/tall.css"><div class="tall">${text}</div>${end}`,
  ],
  [
    'a late video and a late picture',
    `<video></video>${text}<img>${end}<script>setTimeout(() => {
      document.querySelector('video').src = '{school}/shelf/balloons.mp4';
      document.querySelector('img').src = '{school}/shelf/kite.jpg';
    }, 3000)</script>`,
    true,
  ],
  [
    'a part that closes',
    `${text}<details open>${text}</details>${end}<script>
      setTimeout(() => document.querySelector('details').removeAttribute('open'), 3000)
    </script>`,
    true,
  ],
];

test.use({
  situation: { who: 'lokyi', notices: letters.map(([, html]) => ({ ...lunchMenu, body: same(html) })) },
});

/** How high the letter's box is, and how much of it lies below the last line. */
async function layout(page: Page) {
  const box = (await page.locator('iframe').boundingBox())!;
  const last = (await page.frameLocator('iframe').getByText('Principal').boundingBox())!;
  return { height: box.height, below: Math.round(box.y + box.height - last.y - last.height) };
}

for (const [index, [name, , changes = false]] of letters.entries()) {
  test(`a letter with ${name} is shown to its end`, async ({ page, openScreen, letTimePass }) => {
    await page.route('**/tall.css', (route) =>
      route.fulfill({ body: '.tall { min-height: 100vh }', contentType: 'text/css' }),
    );
    await openScreen('NewNoticeContent', { noticeId: String(4001 + index), laEnabled: 'NO' });
    await letTimePass(1000);
    await expect.poll(() => layout(page)).toMatchObject({ below: 8 });
    const { height } = await layout(page);
    await letTimePass(3000);
    await expect.poll(async () => (await layout(page)).height !== height).toBe(changes);
    await expect.poll(() => layout(page)).toMatchObject({ below: 8 });
  });
}
