// The list of class groups, and the ways into a room.
import type { Page } from '@playwright/test';
import { currentScreen, expect, requestsTo, sentFields, test, tile } from './support';
import {
  bubbles,
  butterfly,
  button,
  chatPath,
  choose,
  enterRoom,
  leaveRoom,
  receive,
  send,
  toast,
  writeInGroup,
} from './support/chat';

const storedTopics = (page: Page) =>
  page.evaluate(() => window.rootComponent.state.chatRoomAsyncStorage.map(({ topic }) => topic));

let messages = 0;
const stored = (topic: string, user_id: string, target: unknown = '') => ({
  message_id: String((messages += 1)),
  topic,
  user_id,
  payload: JSON.stringify({ target }),
});
const notifications = {
  zurerAziradChatRoomAsyncStorage: JSON.stringify([
    stored(butterfly, '2101'),
    stored(butterfly, '2101', ['2101']),
    stored(butterfly, '2101', ['2232']),
    stored(butterfly, '2102'),
    stored('511-31', '2102'),
  ]),
};

test(
  "a parent's counts go when the room has opened, and not before",
  { tag: '@any-school' },
  async ({ page, school, openHome, letTimePass }) => {
    await openHome({ stored: notifications, phone: { notifications: 'denied' } });
    await expect(tile(page, 'Group Messaging')).toHaveAccessibleName('Group Messaging, 2 new');
    await enterRoom(page);
    await expect(page.getByRole('alertdialog')).toContainText('you must enable this setting');
    await choose(page, 'Go Turning On');
    expect(await page.evaluate(() => window.phone.openedSettings)).toEqual(['notifications']);

    await page.evaluate(() => void (window.phone.notifications = 'granted'));
    school.goWrong(chatPath('get'), 'no answer', 1);
    await enterRoom(page);
    await expect(toast(page)).toContainText('Please check the network connection');
    await expect(button(page, 'Butterfly Class Teachers, 2 new')).toBeVisible();
    expect(await storedTopics(page)).toHaveLength(5);

    await enterRoom(page);
    expect(sentFields(school, '/get')).toEqual([
      'accessToken=<lokyi>',
      `topic=${butterfly}`,
      'lang=english',
      'checksum=',
    ]);
    expect(sentFields(school, '/send_msg').slice(2, 4)).toEqual([
      expect.stringMatching(/^msg=\d{13}$/),
      'payload={"target":["2101"],"message":null,"mediaMode":"","mediaPaths":[],"mediaName":null,"status":"readlog"}',
    ]);
    expect(await storedTopics(page)).toEqual(['511-31']);
    await leaveRoom(page);
    await expect(button(page, 'Butterfly Class Teachers')).toBeVisible();

    await letTimePass(60_000);
    writeInGroup(school, 'mswong', 'Without a notification');
    await page.evaluate(() => window.phone.setAppState('background'));
    await page.evaluate(() => window.phone.setAppState('active'));
    await letTimePass(1000);
    await expect(button(page, 'Butterfly Class Teachers, 1 new')).toBeVisible();
    await enterRoom(page);
    await leaveRoom(page);
    await button(page, 'Back').click();
    await expect(tile(page, 'Group Messaging')).toHaveAccessibleName('Group Messaging');

    await letTimePass(60_000);
    writeInGroup(school, 'mswong', 'Without one, too');
    await tile(page, 'Group Messaging').click();
    await expect(button(page, 'Butterfly Class Teachers, 1 new')).toBeVisible();
  },
);

test("a teacher's counts go only when messages were loaded", async ({ page, school, openHome }) => {
  await openHome({ member: 'mswong' });
  await expect(tile(page, 'Group Messaging')).toHaveAccessibleName('Group Messaging, 4 new in 2 of your groups');
  school.goWrong(chatPath('get_msg'), 'server error');
  await enterRoom(page);
  await expect(button(page, 'Try Again')).toBeVisible();
  await leaveRoom(page);
  expect(sentFields(school, '/get_grade')).toEqual([
    'accessToken=<mswong>',
    'year_id=2025',
    'lang=english',
    'checksum=',
  ]);
  await expect(page.getByRole('heading')).toHaveText(['Group Messaging', 'K2', 'K3']);
  const row = button(page, /^Butterfly/);
  await expect(row).toHaveAccessibleName('Butterfly Class Parents, 3 new, 陳樂怡：「收到，謝謝！」');
  await expect(row).toContainText(/黃敏儀.*Last MsgToday09:15Last ReadYesterday09:50/);

  school.goRight();
  await enterRoom(page);
  await expect(page.getByRole('img', { name: 'New' })).toHaveCount(3);
  await send(page, 'See you', 26);
  await leaveRoom(page);
  await expect(row).toHaveAccessibleName('Butterfly Class Parents, 黃敏儀：「See you」');
  await button(page, 'Back').click();
  await expect(tile(page, 'Group Messaging')).toHaveAccessibleName('Group Messaging, 1 new in 1 of your groups');
});

test('what a teacher has seen in a room stays read after a restart, and nothing else', async ({
  page,
  school,
  openHome,
  throughStartUp,
  letTimePass,
}) => {
  const restart = async () => {
    await page.reload();
    await throughStartUp();
  };
  const chats = tile(page, 'Group Messaging');
  await openHome({ member: 'mswong' });
  school.goWrong(chatPath('get_msg'), 'no answer');
  await enterRoom(page);
  await leaveRoom(page);
  school.goRight();
  await restart();
  await expect(chats, 'after a visit without messages').toHaveAccessibleName(
    'Group Messaging, 4 new in 2 of your groups',
  );

  await enterRoom(page);
  await letTimePass(60_000);
  await receive(page, writeInGroup(school, 'lokyi', 'Read while the room is open'));
  await letTimePass(1000);
  await restart();
  await expect(chats, 'closed by the phone').toHaveAccessibleName('Group Messaging, 1 new in 1 of your groups');

  await enterRoom(page);
  await letTimePass(60_000);
  writeInGroup(school, 'lokyi', 'Read later');
  await receive(page, writeInGroup(school, 'lokyi', 'Read before leaving'));
  await leaveRoom(page);
  await restart();
  await expect(chats, 'after leaving').toHaveAccessibleName('Group Messaging, 1 new in 1 of your groups');
});

test('a followed notification opens its room above the list; one for the other child, the list in that account', async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  await openHome();
  await receive(page, writeInGroup(school, 'mswong', 'Bring a towel'));
  await choose(page, 'Go Group Messaging');
  await letTimePass(2000);
  await expect(page.getByRole('heading', { name: 'K2 Butterfly' })).toBeVisible();
  await expect(bubbles(page).first()).toContainText('Bring a towel');
  expect(await storedTopics(page)).toEqual([]);
  await leaveRoom(page);
  expect(await currentScreen(page)).toBe('GroupChatMain');

  const push = writeInGroup(school, 'msho', 'A red mitten', 'lokhim');
  await receive(page, { ...push, data: { ...push.data, topic: '511-31' } });
  await choose(page, 'Yes');
  await letTimePass(4000);
  // One from yesterday counts, too.
  await expect(button(page, /Class Teachers/)).toHaveAccessibleName('Duckling Class Teachers, 2 new');
  expect(requestsTo(school, '/instant_message/get_list').at(-1)?.member).toBe('lokhim');
});

test('of overlapping openings only the newest counts, and none after the list has closed', async ({
  page,
  school,
  openHome,
  openScreen,
  pressBack,
  letTimePass,
}) => {
  await openHome({ member: 'mswong' });
  await openScreen('GroupChatMain');
  let release = school.hold(chatPath('get'), 1);
  await button(page, /^Dolphin/).click();
  await page.getByTestId('busy').click();
  await enterRoom(page);
  release();
  await letTimePass(1000);
  await expect(page.getByRole('heading', { name: 'Butterfly' })).toBeVisible();
  await leaveRoom(page);

  release = school.hold(chatPath('get'), 1);
  await button(page, /^Dolphin/).click();
  await pressBack();
  release();
  await letTimePass(1000);
  expect(await currentScreen(page)).toBe('MainScreen');
  await expect(page.getByTestId('busy')).toHaveCount(0);
  expect(requestsTo(school, '/send_msg')).toHaveLength(1);
});

test.describe('odd responses', () => {
  const media = { mode: 'photo' as const, paths: ['/shelf/kite.jpg'] };
  test.use({
    situation: { who: 'msho', chats: [{ inClass: 'duckling', from: 'lokhim', text: 'Hi', minutesAgo: 5, media }] },
  });

  test('leave the list usable', async ({ openHome, openScreen, trySpoiltResponses }) => {
    await openHome();
    await trySpoiltResponses(chatPath('get_list'), () => openScreen('GroupChatMain'));
    await trySpoiltResponses('/api/app/school/info/get_grade', () => openScreen('GroupChatMain'));
  });

  for (const call of ['get', 'get_msg']) {
    test(`of ${call} leave the room usable`, async ({ page, openHome, openScreen, trySpoiltResponses }) => {
      await openHome();
      await openScreen('GroupChatMain');
      await trySpoiltResponses(chatPath(call), () => button(page, /^Duckling/).click(), { only: /^(?!.*\.is_)/ });
    });
  }
});
