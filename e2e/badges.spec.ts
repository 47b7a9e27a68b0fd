import type { Page } from '@playwright/test';
import { newPayload } from '../school/world/chats';
import { standingOf } from '../school/world/notices';
import { words } from '../school/world/words';
import { expect, test } from './support';

const title = words('郊遊', '郊游', 'Outing');

test.use({
  situation: {
    notices: [{ title }, { title, state: 'unsign' }, { title, state: 'signed' }],
    messages: [
      { type: 'IM', title, text: title },
      { type: 'AT', title, text: title },
    ],
    chats: [
      { inClass: 'butterfly', from: 'lokyi', text: '早安！', minutesAgo: 45 },
      { inClass: 'butterfly', from: 'lokyi', text: '你好！', minutesAgo: 70 },
      { inClass: 'dolphin', from: 'szelong', text: '請問明天幾點放學？', minutesAgo: 90 },
    ],
  },
});

/** A tile of the home screen; its badges stand behind the title. */
const tile = (page: Page, title: string) => page.getByRole('button', { name: title, exact: true });

test('the home screen counts notices and messages, and again on the return to it', async ({
  page,
  school,
  openHome,
  pressBack,
  letTimePass,
}) => {
  await openHome();
  await expect(tile(page, 'Notice')).toHaveText('Notice2');
  await expect(tile(page, 'Instant Message')).toHaveText('Instant Message3');

  await tile(page, 'Notice').click();
  await letTimePass(1000);
  const family = school.world.accounts.find(({ login }) => login === 'lokyi')!;
  standingOf(school.world.notices[0]!, family).state = 'signed';
  await pressBack();
  await letTimePass(2000);
  await expect(tile(page, 'Notice')).toHaveText('Notice1');
  await expect(tile(page, 'Instant Message')).toHaveText('Instant Message2');
});

test('a teacher sees how many groups and messages wait, and what came while the app was away', async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  await openHome({ member: 'mswong' });
  await expect(tile(page, 'Group Messaging')).toHaveText('Group Messaging23');

  await page.evaluate(() => window.phone.setAppState('background'));
  const from = school.world.accounts.find(({ login }) => login === 'szelong')!;
  const sentAt = school.world.now();
  school.world.chats.push({ id: '9001', inClass: 'dolphin', from, text: '謝謝！', sentAt, payload: newPayload });
  await letTimePass(1000);
  await page.evaluate(() => window.phone.setAppState('active'));
  await letTimePass(1000);
  await expect(tile(page, 'Group Messaging')).toHaveText('Group Messaging24');
});
