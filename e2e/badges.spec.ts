import { newPayload } from '../school/world/chats';
import { standingOf } from '../school/world/notices';
import { words } from '../school/world/words';
import { expect, requestsTo, switchTo, test, tile } from './support';
import { leaveApp } from './support/attendance';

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

test('the home screen counts notices and messages, and again on the return to it', async ({
  page,
  school,
  openHome,
  pressBack,
  letTimePass,
}) => {
  await openHome();
  await expect(tile(page, 'Notice')).toHaveText('Notice2');
  await expect(tile(page, 'Notice')).toHaveAccessibleName('Notice, 2 new');
  await expect(tile(page, 'Instant Message')).toHaveText('Instant Message3');

  await tile(page, 'Notice').click();
  await letTimePass(1000);
  const family = school.world.accounts.find(({ login }) => login === 'lokyi')!;
  standingOf(school.world.notices[0]!, family).state = 'signed';
  await pressBack();
  await letTimePass(2000);
  await expect(tile(page, 'Notice')).toHaveText('Notice1');
  await expect(tile(page, 'Instant Message')).toHaveText('Instant Message2');

  // The brother's own are counted a little later.
  await switchTo(page, 'lokhim');
  await letTimePass(500);
  await expect(page.getByText('陳樂謙', { exact: true })).toBeVisible();
  await expect(tile(page, 'Notice')).toHaveText('Notice');
});

test('a teacher sees how many groups and messages wait, and what came while the app was away', async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  await openHome({ member: 'mswong' });
  await expect(tile(page, 'Group Messaging')).toHaveText('Group Messaging23');
  await expect(tile(page, 'Group Messaging')).toHaveAccessibleName('Group Messaging, 3 new in 2 of your groups');

  await page.evaluate(() => window.phone.setAppState('background'));
  const from = school.world.accounts.find(({ login }) => login === 'szelong')!;
  const sentAt = school.world.now();
  school.world.chats.push({ id: '9001', inClass: 'dolphin', from, text: '謝謝！', sentAt, payload: newPayload });
  await letTimePass(1000);
  await page.evaluate(() => window.phone.setAppState('active'));
  await letTimePass(1000);
  await expect(tile(page, 'Group Messaging')).toHaveText('Group Messaging24');

  await tile(page, 'Group Messaging').click();
  const before = requestsTo(school, '/instant_message/get_list').length;
  await leaveApp(page, () => letTimePass(1000));
  await letTimePass(1000);
  // The list's own, and that of the count.
  expect(requestsTo(school, '/instant_message/get_list')).toHaveLength(before + 2);
});

for (const [path, member] of [
  ['/api/app/device/get_list', 'lokyi'],
  ['/api/app/school/instant_message/get_list', 'mswong'],
  ['/api/app/school/instant_message/get_msg', 'mswong'],
] as const) {
  test(`the counts survive odd responses of ${path}`, async ({ page, openHome, letTimePass, trySpoiltResponses }) => {
    await openHome({ member });
    await trySpoiltResponses(path, async () => {
      await page.evaluate(() => {
        window.rootComponent._getBadge();
        window.rootComponent._getGroupChatBadge();
      });
      await letTimePass(1500);
      expect(await page.evaluate(() => window.rootComponent.state.getGroupChatBadge)).toBe(false);
    });
  });
}
