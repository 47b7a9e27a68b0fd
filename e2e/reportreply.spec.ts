/*
 * Checks how one family's reply to a notice is shown to the teacher. The first two tests give the
 * screen a made-up response, to pin down jumps, skips, prices and the veil over cards. Most of the
 * others put uploads into the school's world, open them from the report, and compare what then
 * lies on the phone by name and size. The content of a reply has to be set before the screen
 * opens, because opening it sends the request.
 */
import { statSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { School } from '../school/server';
import { type NoticeSeed, standingOf } from '../school/world/notices';
import { accountNamed } from '../school/world/roll';
import { currentScreen, expect, test } from './support';
import { answer, button, question } from './support/notice';
import { call, reportParams, same } from './support/reports';

const path = call('get_response_by_user');
const screen = 'NoticeReportVoteResponseByUser';

/**
 * `upload` hangs its files on the first answer of this question, so it has to stay the notice's
 * first.
 */
const notice: NoticeSeed = {
  title: same('Photos'),
  state: 'signed',
  questions: [{ title: same('Yours'), kind: 'file', required: true }],
  reply: [{ question: 'Yours', answers: ['Photo'] }],
};

test.use({ situation: { who: 'mswong', notices: [notice] }, viewport: { width: 390, height: 1800 } });

/**
 * Reads the opacity of the black layer that is the card's last child. It gives undefined where
 * that child has no such background, so undefined below means a card without a veil.
 */
const veilOf = (page: Page, number: number) =>
  question(page, number).evaluate(
    (card) => /rgba\(0, 0, 0, (0\.\d+)\)/.exec(getComputedStyle(card.lastElementChild!).backgroundColor)?.[1],
  );

const chosen = { type: 'NORMAL', selected: 'Y' };
const kite = { id: 1, file: '/shelf/kite.jpg', file_name: 'Kite.JPG' };
/**
 * The list starts with id 12, yet the cards are expected in the order of their ids: 9, 10, 12, 13
 * and 14 become questions 1 to 5. That is why Bag's `next_item_id` of 12 reads as Question 3.
 */
const item = [
  {
    id: 12,
    title: 'Skipped',
    type: 'SCQ',
    is_answer: 'N',
    answer: [{ id: 1, type: 'OTHER', title: 'Hidden', text: null }],
  },
  {
    id: 9,
    title: 'Order',
    type: 'MCP',
    is_answer: 'Y',
    property: { REQUIRED: 'Y', MULTI_ANS: 'Y' },
    answer: [
      { ...chosen, id: 2, type: 'PRODUCT', title: 'Hat', price: 12.5, text: '3' },
      { id: 3, type: 'PRODUCT', title: 'Cap', price: 4, text: 2 },
      { ...chosen, id: 4, type: 'PRODUCT', title: 'Bag', price: 10, text: '', default_qty: 2, next_item_id: 12 },
    ],
  },
  { id: 10, title: 'Jumped over', type: 'QA', is_answer: 'N', answer: [{ id: 5, type: 'NORMAL', text: '' }] },
  {
    id: 13,
    title: 'Files',
    type: 'FILE',
    is_answer: 'Y',
    answer: [{ ...chosen, id: 6, is_end: 'Y', file_list: [kite] }],
  },
  { id: 14, title: 'Unknown', type: 'RANK', is_answer: 'N', answer: [{ id: 7, type: 'NORMAL' }] },
];

test('a reply shows its jump, its skip and its order', async ({ page, school, openScreen }) => {
  school.goWrong(path, { result: 1, data: { sign_result: 'signed', vote_status: 'Y', staff_no_reply: '', item } });
  await openScreen(screen, reportParams(school));

  // Hat makes 12.5 x 3 = 37.5. Cap isn't selected, so its 8.0 stays out of the sub-total. Bag's
  // empty `text` shows as 0 on its own line, while the sub-total takes its `default_qty`: 37.5 +
  // 10 x 2 = 57.5.
  await expect(question(page, 1)).toHaveText(
    /^1\. Order \* .Hat\$12\.5x3.=\$37\.5.Cap\$4\.0x2.=\$8\.0.Bag\(Go to Question 3\)\$10\.0x0.=\$0\.0Sub-total:\$57\.5$/u,
  );
  await expect(page.getByText('Total:', { exact: true }).locator('..')).toHaveText('Total:$57.5');
  // Question 2 is veiled because the chosen Bag jumps from 1 to 3, and question 5 because the
  // answer to 4 carries `is_end`.
  expect(await Promise.all([1, 2, 3, 4, 5].map((number) => veilOf(page, number)))).toEqual([
    undefined,
    '0.45',
    undefined,
    undefined,
    '0.45',
  ]);
  await expect(question(page, 2)).toContainText('Please enter the text');
  // Neither 2 nor 3 was answered, but 2 was jumped over and 3 was reached, so just 3 counts as
  // skipped.
  await expect(answer(page, 2, 'Skip this question')).not.toBeChecked();
  await expect(answer(page, 3, 'Skip this question')).toBeChecked();
  await expect(question(page, 3)).not.toContainText(/Hidden|Please enter/);
  await expect(question(page, 5)).toHaveText('5. Unknown');
  await expect(answer(page, 1, 'Cap')).toBeDisabled();

  const photoButton = (await button(page, 'Take/Choose Photo').boundingBox())!;
  expect((await page.getByText('(Questionnaire finished)').boundingBox())!.x).toBeGreaterThan(
    photoButton.x + photoButton.width,
  );
});

// Same items, but `staff_no_reply` puts one lighter veil over the five cards in place of the jump
// and end rules.
test('where staff need not reply, every card is veiled and no file opens', async ({ page, school, openScreen }) => {
  school.goWrong(path, { result: 1, data: { sign_result: 'signed', vote_status: 'Y', staff_no_reply: 'Y', item } });
  await openScreen(screen, reportParams(school));
  expect(await Promise.all([1, 2, 3, 4, 5].map((number) => veilOf(page, number)))).toEqual(Array(5).fill('0.2'));
  await expect(answer(page, 3, 'Skip this question')).not.toBeChecked();
  await expect(button(page, '1.Kite.JPG')).toBeDisabled();
});

/**
 * Replaces the uploads in one account's reply. `name` is what the report shows and `onShelf` the
 * file that is served, so two families can send like names with different contents. The `size` of
 * 1 isn't the real one; `sizeOf` measures that.
 */
function upload(school: School, login: string, sent: [id: string, name: string, onShelf: string][]) {
  const first = school.world.notices[0]!;
  const under = first.questions[0]!.answers[0]!.id;
  standingOf(first, accountNamed(school.world, login)).uploads = sent.map(([id, name, file]) => ({
    id,
    answer: under,
    name,
    size: 1,
    path: `/shelf/${file}`,
  }));
}

const sizeOf = (file: string) => statSync(`school/sites/shelf/${file}`).size;
const filesOnPhone = (page: Page) =>
  page.evaluate(() => Object.fromEntries(Object.entries(window.phone.files).map(([name, { size }]) => [name, size])));
const shownPhotos = (page: Page) =>
  page.evaluate(() => (window.rootComponent.state.navigator?.params as { photos?: string[] }).photos);

for (const os of ['android', 'ios'] as const) {
  test(`${os} opens each family's own files, and downloads them once`, async ({
    page,
    school,
    openHome,
    openScreen,
    letTimePass,
    pressBack,
  }) => {
    const downloads: string[] = [];
    // Counts fetches alone. A picture that an image element loads by its address has another
    // resource type and isn't mixed in.
    page.on(
      'request',
      (request) =>
        request.resourceType() === 'fetch' &&
        request.url().includes('/shelf/') &&
        downloads.push(request.url().split('/').at(-1)!),
    );
    const tap = async (name: string) => {
      await button(page, name).click();
      await letTimePass(1000);
    };
    const opensPhoto = async (name: string, uri: string) => {
      await tap(name);
      expect(await shownPhotos(page)).toEqual([uri]);
      await pressBack();
    };
    upload(school, 'lokyi', [['71', 'image.jpg', 'kite.jpg']]);
    upload(school, 'szelong', [
      ['72', 'Image.JPG', 'lunch.jpg'],
      ['73', '../../documents/x.jpg', 'balloons.jpg'],
      ['74', 'gone.jpg', 'gone.jpg'],
      ['75', 'song.mp3', 'song.mp3'],
      ['76', 'cut.jpg', 'cut.jpg'],
    ]);
    await page.route('**/shelf/cut.jpg', (route) => route.abort('connectionreset'));
    await openHome({ os });
    await openScreen(screen, reportParams(school));
    // Holding the file keeps the download running while the second tap lands.
    const release = school.hold('/shelf/kite.jpg');
    await button(page, '1.image.jpg').dblclick();
    await expect(page.getByText('Download Progress')).toBeVisible();
    release();
    await letTimePass(1000);
    expect(await shownPhotos(page)).toEqual(['file:///tmp/4001_71_image.jpg']);
    await pressBack();
    await opensPhoto('1.image.jpg', 'file:///tmp/4001_71_image.jpg');
    await pressBack();

    await openScreen(screen, reportParams(school, { userId: '2103' }));
    await opensPhoto('1.Image.JPG', 'file:///tmp/4001_72_image.jpg');
    // The stored name is made of the notice's id, the upload's id and the lower-cased name without
    // its slashes, so this one stays a single file name in /tmp.
    await opensPhoto('2.../../documents/x.jpg', 'file:///tmp/4001_73_....documentsx.jpg');
    // Where the download fails, the picture opens from the school's address and no file stays on
    // the phone.
    await opensPhoto('3.gone.jpg', `${school.address}/shelf/gone.jpg`);
    await opensPhoto('5.cut.jpg', `${school.address}/shelf/cut.jpg`);
    await tap('4.song.mp3');
    expect(await currentScreen(page)).toBe(screen);
    expect(downloads.filter((name) => name === 'kite.jpg')).toHaveLength(1);
    // The song is stored on Android alone; on iOS, spreading `false` adds nothing.
    expect(await filesOnPhone(page)).toEqual({
      '/tmp/4001_71_image.jpg': sizeOf('kite.jpg'),
      '/tmp/4001_72_image.jpg': sizeOf('lunch.jpg'),
      '/tmp/4001_73_....documentsx.jpg': sizeOf('balloons.jpg'),
      ...(os === 'android' && { '/tmp/4001_75_song.mp3': sizeOf('song.mp3') }),
    });
  });
}

test('files without an id never share a name, by which a phone remembers a picture', async ({
  page,
  school,
  openScreen,
  letTimePass,
  pressBack,
}) => {
  // Same name and no ids: if the stored names matched too, the second file would replace the first
  // and one size would be left.
  const file_list = ['kite', 'lunch'].map((name) => ({ file: `/shelf/${name}.jpg`, file_name: 'image.jpg' }));
  const files = { id: 1, title: 'Files', type: 'FILE', is_answer: 'Y', answer: [{ ...chosen, id: 6, file_list }] };
  school.goWrong(path, { result: 1, data: { sign_result: 'signed', vote_status: 'Y', item: [files] } });
  await openScreen(screen, reportParams(school));
  for (const name of ['1.image.jpg', '2.image.jpg']) {
    await button(page, name).click();
    await letTimePass(1000);
    await pressBack();
  }
  expect(Object.values(await filesOnPhone(page))).toEqual([sizeOf('kite.jpg'), sizeOf('lunch.jpg')]);
});

test('left while it loads or downloads, it leaves nothing on the screen', async ({
  page,
  school,
  openHome,
  openScreen,
  letTimePass,
  pressBack,
}) => {
  upload(school, 'lokyi', [['71', 'image.jpg', 'kite.jpg']]);
  await openHome();
  // The reply is held in the first round, the file in the second. Each time the user leaves before
  // the answer, which then mustn't open anything over the main screen.
  for (const held of [path, '/shelf/kite.jpg']) {
    const release = school.hold(held);
    await openScreen(screen, reportParams(school));
    if (held === path) await expect(page.getByTestId('busy')).toBeVisible();
    else await button(page, '1.image.jpg').click();
    await pressBack();
    await expect(page.getByTestId('busy')).toHaveCount(0);
    release();
    await letTimePass(1000);
    expect(await currentScreen(page)).toBe('MainScreen');
  }
});
