import type { Locator, Page } from '@playwright/test';
import type { School } from '../school/server';
import { newPayload } from '../school/world/chats';
import { decide } from '../school/world/leave';
import type { MessageSeed } from '../school/world/messages';
import { same } from '../school/world/words';
import { dateText } from '../src/lib/dates';
import type { SentPush } from '../src/platform/browserSetup';
import { storedKeys } from '../src/shell/storedKeys';
import { expect, switchTo, tile } from './support';
import { bubble, chatPath, enterRoom, leaveRoom, writeInGroup } from './support/chat';
import { paths, row as leaveRow, test } from './support/leave';
import { alert } from './support/locators';
import { scrollToEnd, shown } from './support/media';
import { timeOf } from './support/time';

test.use({
  situation: {
    notices: [{ title: same('Outing'), state: 'signed' }],
    messages: [],
    chats: [],
    leaveRequests: [{ on: 0 }],
  },
});

const noticesPath = '/api/app/school/notice/get_list_by_user';
const noticePath = '/api/app/school/notice/get_info_by_user';
const inboxPath = '/api/app/device/get_list';

interface Arrival {
  /** What the parent then reads. */
  text: string;
  /** The notification of it. */
  push: SentPush;
}

const aboutNotice = (id: string, text: string): Arrival => ({
  text,
  push: { id: text, title: 'Notice', body: text, data: { notice_id: id, user_id: '2101' } },
});

function addMessage({ world }: School, type: MessageSeed['type'], text: string): Arrival {
  const hoursAgo = (world.openedAt.getTime() - world.now().getTime()) / 3_600_000;
  world.messages.push({ type, title: same(text), text: same(text), hoursAgo });
  return { text, push: { id: text, title: 'Message', body: text } };
}

function addChat(school: School, text: string, target: string[] | ''): Arrival {
  const { data, ...push } = writeInGroup(school, 'mswong', text, 'lokyi');
  const payload = { ...newPayload, target };
  school.world.chats.at(-1)!.payload = payload;
  return { text, push: { ...push, data: { ...data, payload: JSON.stringify(payload) } } };
}

/** What the school has for Lok Yi; each has a number of its own. */
const events = {
  'a notice'({ world }, number) {
    const [id, text] = [String(4001 + world.notices.length), `Letter ${number}`];
    const published = dateText(world.now());
    world.notices.push({ id, title: same(text), published, questions: [], standings: new Map() });
    return aboutNotice(id, text);
  },
  'a corrected notice'({ world: { notices } }, number) {
    const text = `Outing, corrected ${number}`;
    notices[0]!.title = same(text);
    return aboutNotice(notices[0]!.id, text);
  },
  'a message': (school, number) => addMessage(school, 'IM', `Reminder ${number}`),
  'a class message to all': (school, number) => addChat(school, `To all ${number}`, ''),
  'a class message to one': (school, number) => addChat(school, `To one ${number}`, ['2101']),
  'a decided leave'(school, number) {
    const request = school.world.leaveRequests[0]!;
    const isGranted = request.state !== 'accept';
    decide(school.world, request, isGranted ? 'accept' : 'reject');
    return { ...addMessage(school, 'LR', `Leave decided ${number}`), text: isGranted ? 'Approved' : 'Rejected' };
  },
} satisfies Record<string, (school: School, number: number) => Arrival>;

const ways = [
  { way: 'with its notification', isTold: true, isLost: false },
  { way: 'without a notification', isTold: false, isLost: false },
  { way: 'with its notification and a lost response', isTold: true, isLost: true },
  { way: 'without a notification, with a lost response', isTold: false, isLost: true },
];

const setAppState = (page: Page, state: 'background' | 'active') =>
  page.evaluate((name) => window.phone.setAppState(name), state);

async function leaveAndReturn(page: Page): Promise<void> {
  await setAppState(page, 'background');
  await setAppState(page, 'active');
}

const receive = (page: Page, push: SentPush) =>
  page.evaluate(
    (sent) => window.phone.push(sent, window.phone.appState === 'active' ? 'foreground' : 'background'),
    push,
  );

/** Answers whatever notifications ask, and goes nowhere. */
async function dismissQuestions(page: Page): Promise<void> {
  await timeOf(page).pass(1000);
  while ((await alert(page).count()) > 0) {
    await alert(page)
      .last()
      .getByRole('button', { name: /^(Cancel|I Got It|No)$/ })
      .click();
    await timeOf(page).pass(500);
  }
}

test('an open screen holds what has arrived', async ({ page, school, openHome, openScreen, openList, pressBack }) => {
  test.setTimeout(120_000);
  await openHome({ member: 'lokyi' });
  const onPage = (text: string) => page.getByText(text, { exact: true }).last();
  const openNotice = () => openScreen('NewNoticeContent', { noticeId: '4001', laEnabled: 'NO' });
  const inRoom = (text: string) => bubble(page, text);
  const screens: [keyof typeof events, path: string, open: () => Promise<void>, find: (text: string) => Locator][] = [
    ['a notice', noticesPath, () => openScreen('NewNoticeList'), onPage],
    ['a corrected notice', noticePath, openNotice, onPage],
    ['a message', inboxPath, () => openScreen('NewMessageList'), onPage],
    ['a class message to all', chatPath('get_msg'), () => enterRoom(page), inRoom],
    ['a class message to one', chatPath('get_msg'), () => enterRoom(page), inRoom],
    ['a decided leave', paths.ownList, () => openList(false), (text) => leaveRow(page, text)],
  ];
  let number = 0;
  for (const [event, path, open, find] of screens) {
    await open();
    for (const { way, isTold, isLost } of [...ways, { ...ways[0]!, way: 'beneath another screen' }]) {
      const isCovered = way === 'beneath another screen';
      if (isCovered) await openScreen('SchoolInfo');
      if (isLost) school.goWrong(path, 'no answer', 1);
      const { push, text } = events[event](school, (number += 1));
      await (isTold ? receive(page, push) : leaveAndReturn(page));
      await dismissQuestions(page);
      if (isCovered) await pressBack();
      // Some ask once more after a second, the class group after five.
      await timeOf(page).pass(10_000);
      await expect.soft(find(text), `${event} ${way}`).toBeVisible({ timeout: 1000 });
    }
    await openScreen('MainScreen');
  }
});

test('a list that no notification is about looks again on a return, and keeps its place', async ({
  page,
  school,
  openHome,
  openScreen,
  letTimePass,
}) => {
  const { books, listedPupils, videos } = school.world;
  const changeVideos = () => videos.forEach(({ title }) => (title.english += '*'));
  await openHome({ member: 'lokyi' });
  for (const [route, rows, change] of [
    ['Library', page.getByTestId('book'), () => books.forEach((book) => (book.title += '*'))],
    ['MemberList', page.getByTestId('person'), () => listedPupils.forEach((pupil) => (pupil.nameEnglish += '*'))],
    ['VideoList', page.getByTestId('video'), changeVideos],
    ['Video', page.getByRole('button', { name: / School Video$/ }), changeVideos],
  ] as const) {
    await openScreen(route);
    await scrollToEnd(rows, letTimePass);
    const titles = async () => (await shown(rows)).map((text) => text.replaceAll('*', ''));
    const before = await titles();
    change();
    await leaveAndReturn(page);
    await letTimePass(1000);
    expect(
      (await shown(rows)).every((text) => text.includes('*')),
      route,
    ).toBe(true);
    expect(await titles()).toEqual(before);
    await openScreen('MainScreen');
  }
});

test('the home screen counts no class message that was read, or whose group has ended', async ({
  page,
  school,
  openHome,
  openScreen,
  letTimePass,
}) => {
  const ended = { message_id: '1', user_id: '2101', topic: '411-31', payload: JSON.stringify(newPayload) };
  await openHome({ member: 'lokyi', stored: { [storedKeys.chatStore]: JSON.stringify([ended]) } });
  await letTimePass(5000);
  await expect(tile(page, 'Group Messaging')).toHaveAccessibleName('Group Messaging');

  addChat(school, 'Bring a raincoat', '');
  await leaveAndReturn(page);
  await tile(page, 'Group Messaging').click();
  // It is found while the room waits for it.
  const release = school.hold(chatPath('get_msg'), 1);
  await enterRoom(page);
  await letTimePass(5000);
  release();
  await expect(bubble(page, 'Bring a raincoat')).toBeVisible();
  await leaveRoom(page);
  await openScreen('MainScreen');
  await expect(tile(page, 'Group Messaging')).toHaveAccessibleName('Group Messaging');
});

interface AppState {
  state: string;
  os?: 'ios';
  leave(page: Page): Promise<unknown>;
  comeBack(page: Page): Promise<unknown>;
}

const states: AppState[] = [
  {
    state: 'was ended',
    leave: (page) => setAppState(page, 'background'),
    async comeBack(page) {
      await page.reload();
      await timeOf(page).pass(15_000);
    },
  },
  {
    state: 'was in the background',
    os: 'ios',
    leave: (page) => setAppState(page, 'background'),
    comeBack: (page) => setAppState(page, 'active'),
  },
  { state: 'showed the home screen', leave: () => Promise.resolve(), comeBack: leaveAndReturn },
  {
    state: 'showed another screen',
    os: 'ios',
    leave: (page) => tile(page, 'Calendar').click(),
    comeBack: (page) => timeOf(page).tap(() => page.evaluate(() => void window.phone.pressBack())),
  },
  {
    state: 'showed the other child',
    leave: (page) => switchTo(page, 'lokhim'),
    comeBack: (page) => switchTo(page, 'lokyi'),
  },
];

for (const { state, os, leave, comeBack } of states) {
  test(`the home screen counts what has arrived while the app ${state}`, async ({ page, school, openHome }) => {
    test.setTimeout(120_000);
    await openHome({ member: 'lokyi', ...(os && { os }) });
    let rounds = 0;
    for (const { way, isTold, isLost } of ways) {
      await leave(page);
      // Class messages that no notification has told of are looked for once in ten minutes.
      await timeOf(page).pass(isTold ? 5000 : 600_000);
      if (isLost)
        for (const path of [noticesPath, inboxPath, chatPath('get_msg')]) school.goWrong(path, 'no answer', 1);
      rounds += 1;
      for (const arrive of Object.values(events)) {
        const { push } = arrive(school, rounds);
        if (isTold) await receive(page, push);
      }
      await dismissQuestions(page);
      await comeBack(page);
      await dismissQuestions(page);
      // A lost count is made again after a minute.
      await timeOf(page).pass(isLost ? 65_000 : 5000);
      await dismissQuestions(page);
      for (const [title, count] of [
        ['Notice', rounds],
        // The reminder, the decision, and one that announces the notice.
        ['Instant Message', 3 * rounds],
        ['Group Messaging', 2 * rounds],
      ] as const) {
        await expect.soft(tile(page, title), way).toHaveAccessibleName(`${title}, ${count} new`, { timeout: 1000 });
      }
    }
  });
}
