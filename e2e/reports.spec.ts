/*
 * Walks through the teacher's reports on notices: who has signed or read, what was voted or
 * ordered, and the report that is a web page in a frame. Most tests seed a notice, open a report
 * and compare its rows with figures taken from the school's world, along with the requests that
 * the school received. Several change the world or hold an answer midway, so the order of steps
 * within a test matters. The last group measures whether the tables fit a narrow phone in three
 * languages.
 */
import type { Page } from '@playwright/test';
import { countsOf } from '../school/world/noticeReports';
import { classes } from '../school/world/classes';
import { type NoticeSeed, standingOf } from '../school/world/notices';
import { familyPhoto, funDay } from '../school/world/notices/samples/activities';
import { survey } from '../school/world/notices/samples/survey';
import { accountNamed, pupilsOf } from '../school/world/roll';
import { currentScreen, expect, requestsTo, sentFields, test, tile } from './support';
import { answer, button } from './support/notice';
import { call, onceScrolled, pick, reportParams, rowsOf, same, summaryBar } from './support/reports';
import { drag } from './support/touch';

const photos: NoticeSeed = { ...familyPhoto, title: same('Photos') };

test.describe('on a tall phone', () => {
  test.use({ situation: { who: 'mswong', notices: [photos] }, viewport: { width: 390, height: 1600 } });

  test("from the tile to one family's photo and back", async ({ page, school, openHome, letTimePass, pressBack }) => {
    // `index` picks one of several requests to the same call, as the paged list below needs.
    const sent = (name: string, index?: number) => sentFields(school, call(name), index).join('&');
    const notice = school.world.notices[0]!;
    const pupils = pupilsOf(school.world, classes.butterfly);
    const { signed, unsign, unread } = countsOf(notice, pupils);
    // The class has 25 pupils, so one pupil is 4%. A pupil who signed has also read the notice:
    // with 10 signed and 5 merely read, this gives Signed 40%, Read 60%, followed by the plain
    // counts 10 and 5.
    const figures = `Signed ${signed * 4}%, Read ${(signed + unsign) * 4}%, Signed ${signed}, Read ${unsign}, Unread ${unread}`;
    // Each state needs at least one pupil, or a filter below would be checked against an empty
    // list and there might be no signed family to open.
    expect(Math.min(signed, unsign, unread)).toBeGreaterThan(0);

    await openHome();
    await tile(page, 'Notice Report').click();
    await letTimePass(1000);
    // The second tap mustn't open the report again; the single `get_group_list` request at the end
    // of the test confirms it.
    await button(page, 'Sign Status, Photos').dblclick();
    await letTimePass(1000);
    expect(sent('get_group_list')).toBe(
      'accessToken=<mswong>&notice_id=4001&offset=0&limit=1000&lang=english&checksum=',
    );
    await expect(page.getByText('Notice Title:Photos')).toBeVisible();
    const groups = await rowsOf(page, 'table-row');
    expect(groups.map((row) => row.split(',')[0]).slice(5)).toEqual(['06. Penguin Class', '07. STAFF', '08. ADMIN']);
    expect(groups[2]).toBe(`03. Butterfly Class, ${figures}, Total 25`);
    await expect(summaryBar(page)).toHaveAccessibleName(/Total 115$/);

    await page.getByRole('button', { name: 'Butterfly Class' }).click();
    await letTimePass(1000);
    // A page holds 20 names, so 25 pupils take two requests, at offsets 0 and 20.
    expect([0, 1].map((index) => sent('get_readlog_list', index))).toEqual(
      [0, 20].map(
        (offset) =>
          `accessToken=<mswong>&notice_id=4001&user_type=STUDENT&class_id=521&offset=${offset}&limit=20&lang=english&checksum=`,
      ),
    );
    // Each round starts from the filter that the last one chose, because the button carries the
    // current filter as its name. The rounds can't be reordered on their own. "Read" here means
    // read but not signed, hence `unsign`.
    for (const [from, to, count] of [
      ['All', 'Read', unsign],
      ['Read', 'Unread', unread],
      ['Unread', 'Signed', signed],
      ['Signed', 'All', 25],
    ] as const) {
      await button(page, from).click();
      await pick(page, to);
      await letTimePass(500);
      const rows = await rowsOf(page, 'table-row');
      // The first number catches rows that are too many or missing, the second rows in the wrong
      // state.
      expect([rows.length, rows.filter((row) => to === 'All' || row.endsWith(`, ${to}`)).length]).toEqual([
        count,
        count,
      ]);
      // The summary keeps describing the whole class, whatever the filter shows.
      await expect(summaryBar(page)).toHaveAccessibleName(`Summary, ${figures}`);
    }
    // The filter is back at All, so 25 rows are listed, but just those who signed have a reply to
    // open and are buttons.
    await expect(page.getByRole('button', { name: /^\d\d\. / })).toHaveCount(signed);

    const family = pupils.findLast((pupil) => standingOf(notice, pupil).state === 'signed')!;
    await page.getByRole('button', { name: family.nameEnglish }).click();
    await letTimePass(1000);
    expect(sent('get_response_by_user')).toBe(
      `accessToken=<mswong>&notice_id=4001&user_id=${family.id}&checksum=&lang=english`,
    );
    await expect(page.getByRole('heading', { name: family.nameEnglish })).toBeVisible();
    await button(page, '1.image.jpg').click();
    await letTimePass(1000);
    expect(await currentScreen(page)).toBe('GroupChatPhotoCarousel');

    // From here on, going back has to show the earlier screens from what they already hold. A
    // screen that loaded again on its return would raise this count.
    const requests = school.received.length;
    for (const screen of ['VoteResponseByUser', 'ReadLogByClass', 'ReadLogSummary', 'NoticeList']) {
      await pressBack();
      await letTimePass(1000);
      expect(await currentScreen(page)).toBe(`NoticeReport${screen}`);
    }
    expect(school.received).toHaveLength(requests);
    expect(requestsTo(school, call('get_group_list'))).toHaveLength(1);
  });

  test('a staff group is pulled down, and asked for even when left at once', async ({
    page,
    school,
    openScreen,
    letTimePass,
    pressBack,
  }) => {
    await openScreen('NoticeReportReadLogSummary', reportParams(school, { voteStatus: 'N' }));
    await page.getByRole('button', { name: 'ADMIN' }).click();
    await pressBack();
    // These are the third and fourth fields. A staff group is asked for by its type, with the
    // class left empty, and the request goes out although the user left at once.
    expect(sentFields(school, call('get_readlog_list')).slice(2, 4)).toEqual(['user_type=ADMIN', 'class_id=']);

    await page.getByRole('button', { name: 'ADMIN' }).click();
    await letTimePass(1000);
    await expect(page.getByText('Class Name:ADMIN')).toBeVisible();
    // Changed in the world after the list was loaded, so the new state can appear only if pulling
    // down asks the school again.
    standingOf(school.world.notices[0]!, accountNamed(school.world, 'principal')).state = 'signed';
    await drag(page, [200, 400], [200, 600]);
    await letTimePass(1000);
    expect(await rowsOf(page, 'table-row')).toEqual(['01. Chow Hiu Laam, Signed']);
    // The row is signed and still no button, unlike the signed pupils in the test above.
    await expect(page.getByRole('button', { name: 'Chow Hiu Laam' })).toHaveCount(0);

    school.goWrong(call('get_readlog_list'), 'no answer');
    await drag(page, [200, 400], [200, 600]);
    await letTimePass(1000);
    // One request from the visit that was left at once, one from the second visit and two from the
    // pulls. The last got no answer, and the rows from before it stay.
    expect(requestsTo(school, call('get_readlog_list'))).toHaveLength(4);
    expect(await rowsOf(page, 'table-row')).toEqual(['01. Chow Hiu Laam, Signed']);
  });
});

test.describe('an order', () => {
  // A single tap on the scarf orders the middle quantity, 3, which makes 3 x 19.9 = 59.7 in the
  // reports below.
  const scarf = { title: same('Scarf'), price: 19.9, quantity: [1, 3, 5] as [number, number, number] };
  const questions = [{ title: same('What?'), required: true, answers: [scarf, { title: same('Nothing') }] }];
  test.use({
    situation: { notices: [{ title: same('Order'), state: 'unsign', for: ['butterfly'], questions }] },
    viewport: { width: 390, height: 1600 },
  });

  test(
    "that a parent signs shows in all of the teacher's reports",
    { tag: '@any-school' },
    async ({ page, school, openScreen, letTimePass, throughStartUp, pressBack }) => {
      const notice = school.world.notices[0]!;
      // Clears whatever the seeded world holds for this notice, so that the two replies counted
      // below are the one set here for a member of staff and the one the parent sends.
      for (const account of school.world.accounts)
        Object.assign(standingOf(notice, account), { state: 'unsign', reply: [] });
      Object.assign(standingOf(notice, accountNamed(school.world, 'msho')), {
        state: 'signed',
        reply: [{ question: 'What?', answers: ['Scarf'], quantities: [1] }],
      });
      await openScreen('NewNoticeContent', { noticeId: '4001', laEnabled: 'NO' });
      await answer(page, 1, 'Scarf').click({ position: { x: 20, y: 20 } });
      await letTimePass(1000);
      await button(page, 'Sign').click();
      await expect(page.getByRole('alertdialog')).toContainText('Signing notice successful.');

      // Turns the phone from the parent's into the teacher's: the stored token is replaced, and
      // the reload makes the app start up with it.
      await page.evaluate(
        (token) => localStorage.setItem('secureStore.zurerAziradToken', token),
        school.tokenOf('mswong'),
      );
      await page.reload();
      await throughStartUp();
      await openScreen('NoticeReportNoticeList', { displayCalendar: true });
      await button(page, 'Vote Status, Order').click();
      expect(sentFields(school, call('get_vote_result'))).toEqual([
        'accessToken=<mswong>',
        'notice_id=4001',
        'checksum=',
      ]);
      await expect(button(page, 'Nothing ( 0 )')).toBeDisabled();

      // While the list of persons is held, the class chooser has nothing to offer but All. The
      // classes come with the persons, as the second look at the chooser shows.
      const release = school.hold(call('get_vote_result_user_list'));
      await button(page, 'Scarf ( 2 )').click();
      await button(page, 'Choose a class').click();
      await expect(page.getByRole('radio')).toHaveText(['All']);
      await button(page, 'Cancel').click();
      release();
      await letTimePass(500);
      // Unlike the read log with its pages of 20, this list is asked for with an empty `limit`.
      expect(sentFields(school, call('get_vote_result_user_list')).join('&')).toBe(
        'accessToken=<mswong>&mc_id=00052001&notice_id=4001&offset=0&limit=&lang=english&checksum=',
      );
      const shown = async () => [...(await rowsOf(page, 'chooser')), ...(await rowsOf(page, 'product-summary'))];
      await expect(page.getByText('Question:What?')).toBeVisible();
      // Polled, because the rows appear some time after the release. The summary adds up both
      // persons: 3 + 1 = 4 pieces, and 59.7 + 19.9 = 79.6.
      await expect
        .poll(shown)
        .toEqual(['1. Chan Lok Yi $19.90 3 $59.7', '1. Ho Ka Yan $19.90 1 $19.9', 'Summary 4 $79.6']);
      await button(page, 'Choose a class').click();
      await expect(page.getByRole('radio')).toHaveText(['All', 'K2Butterfly Class', 'Staffs']);
      await pick(page, 'Staffs', 'Done');
      // Filtering numbers the rows anew from 1 and adds up the summary from the rows left.
      expect(await shown()).toEqual(['1. Ho Ka Yan $19.90 1 $19.9', 'Summary 1 $19.9']);
      await button(page, 'Choose a class').click();
      await expect(page.getByRole('radio', { name: 'Staffs' })).toBeChecked();
      // The picker closes first.
      await pressBack();
      await pressBack();
      await pressBack();
      // Going back to the counts didn't load them a second time.
      expect(requestsTo(school, call('get_vote_result'))).toHaveLength(1);

      await button(page, 'Sign Status, Order').click();
      await letTimePass(500);
      // 2 of 35 is 5.7%, shown as 5, so the percentage is cut and not rounded. Read is 100%
      // because it includes the two who signed, while the plain count of 33 leaves them out.
      await expect(summaryBar(page)).toHaveAccessibleName(
        'Summary, Signed 5%, Read 100%, Signed 2, Read 33, Unread 0, Total 35',
      );
      await page.getByRole('button', { name: 'Butterfly Class' }).click();
      await letTimePass(500);
      await page.getByRole('button', { name: 'Chan Lok Yi, Signed' }).click();
      await letTimePass(1000);
      await expect(answer(page, 1, 'Scarf')).toBeChecked();
      // With one product ordered, its line, the sub-total and the total show the same amount.
      await expect(page.getByText('$59.7', { exact: true })).toHaveCount(3);
    },
  );
});

test.describe('a name list of 1000 persons', () => {
  test.use({ situation: { who: 'mswong', notices: [survey] } });

  test('opens with one screenful, and scrolls to the last of them', async ({
    page,
    school,
    openScreen,
    letTimePass,
  }) => {
    const path = call('get_vote_result_user_list');
    const rows = Array.from({ length: 1000 }, (_, index) => ({ user_name: `Person ${index + 1}` }));
    school.goWrong(path, { result: 1, data: { rows } });
    // Held until the screen is open, so that the count below is taken soon after the rows arrive
    // and before the list has had time to draw more.
    const release = school.hold(path);
    await openScreen('NoticeReportVoteResponseByItem', reportParams(school));
    release();
    const persons = page.getByTestId('chooser');
    await expect(persons.first()).toBeInViewport();
    // Far fewer than 1000: the first drawing is limited to about what fits the screen.
    expect(await persons.count()).toBeLessThan(30);
    await letTimePass(1000);
    await persons.first().hover();
    // Far more than the list is long, so the wheel ends at its bottom. `persons.last()` is looked
    // up anew afterwards and finds a row that wasn't drawn at first.
    await page.mouse.wheel(0, 100_000);
    await expect(persons.last()).toHaveText('1000.Person 10001000');
  });
});

test.describe('the counts of 60 questions', () => {
  test.use({ situation: { who: 'mswong', notices: [survey] } });

  test('lead back to their top, and to what the families typed', async ({ page, school, openScreen, letTimePass }) => {
    await openScreen('NoticeReportVoteResponseBySchool', reportParams(school));
    // The button exists only once the list has been scrolled, and is gone again when the top is
    // reached.
    await expect(button(page, 'To the top')).toHaveCount(0);
    await page.mouse.move(200, 400);
    await page.mouse.wheel(0, 900);
    await page.getByRole('button', { name: 'Text inputted by the parents' }).first().click();
    await letTimePass(500);
    await expect(page.getByText('Answer:回覆')).toBeVisible();
    expect((await rowsOf(page, 'chooser'))[1]).toMatch(/^2\. [A-Za-z ]+ 2 \S/);
    // Typed answers have no price or quantity to add up, so there is no summary row.
    await expect(page.getByTestId('product-summary')).toHaveCount(0);
    await button(page, 'Back').click();

    await page.mouse.move(200, 400);
    await page.mouse.wheel(0, 900);
    await button(page, 'To the top').click();
    await onceScrolled(letTimePass, () =>
      expect(page.getByRole('heading', { name: /^1\./ })).toBeInViewport({ timeout: 200 }),
    );
    await expect(button(page, 'To the top')).toHaveCount(0);
  });
});

test.describe('the web report', () => {
  test.use({ situation: { who: 'mswong', notices: [funDay, familyPhoto, survey] } });

  test('previews two notices, and stands as it was left', async ({ page, school, openHome, letTimePass }) => {
    await openHome();
    await tile(page, 'New Notice Report').click();
    expect(sentFields(school, call('get_report_url'))).toEqual(['accessToken=<mswong>', 'lang=english']);
    await expect(button(page, 'Back')).toHaveCount(0);
    const report = page.frameLocator('iframe[title="Notices and signatures"]');
    // The typed text is the witness for the rest of the test. A frame that was loaded again after
    // a preview would come back with an empty field.
    await report.getByRole('searchbox').fill('family');

    for (const [title, id] of [
      ['Family Fun Day', 4001],
      ['A photo wall', 4002],
    ] as const) {
      await report.getByRole('button', { name: title }).click();
      await expect.poll(() => currentScreen(page)).toBe('NewNoticeContent');
      await letTimePass(2000);
      // The preview asks for the notice with `type=view`. The ids follow the order of the seeded
      // notices, the first being 4001.
      expect(sentFields(school, '/get_info_by_user').slice(1, 3)).toEqual([`notice_id=${id}`, 'type=view']);
      await button(page, 'Back').click();
      expect(await currentScreen(page)).toBe('NewNoticeReportNoticeList');
      await expect(report.getByRole('searchbox')).toHaveValue('family');
    }
    await button(page, 'Close').click();
    expect(await currentScreen(page)).toBe('MainScreen');
  });
});

/** The texts of the screen on top that are cut off, or reach beyond what holds them. */
const cutTexts = (page: Page) =>
  page.evaluate(() =>
    [
      ...document.querySelectorAll(
        '[data-testid^=table-] [dir], [data-testid=chooser] [dir], [data-testid=product-summary] [dir], [role=banner] [dir]',
      ),
    ]
      .filter((text) => {
        // Measures the text and the element directly around it.
        const [own, around] = [text, text.parentElement!].map((node) => node.getBoundingClientRect());
        // Two pixels of extra height are tolerated, but no extra width.
        const isCut = text.scrollWidth > text.clientWidth || text.scrollHeight > text.clientHeight + 2;
        // Texts under a hidden ancestor don't count. The right edge may go as far as the parent's
        // or the screen's, whichever comes first, plus half a pixel for fractions: with a parent
        // ending at 330 the limit is 320.5. The 320 ties this helper to the viewport of the tests
        // below.
        return !text.closest('[aria-hidden=true]') && (isCut || own!.right > Math.min(around!.right, 320) + 0.5);
      })
      .map((text) => text.textContent),
  );

test.describe('on a phone 320 points wide', () => {
  const questions = [{ title: same('What?'), answers: [{ title: same('Coat'), price: 188.5 }] }];
  test.use({
    situation: { who: 'mswong', notices: [{ title: same('Order'), questions }] },
    viewport: { width: 320, height: 640 },
  });

  // The filter is passed as the label in the phone's language, so the two have to be changed
  // together.
  for (const [language, filterMode] of [
    ['english', 'Signed'],
    ['zh', '已簽'],
    ['cn', '已签'],
  ] as const) {
    test(`the tables fit in ${language}`, async ({ page, school, openHome, openScreen }) => {
      await openHome({ language });
      for (const screen of [
        'NoticeReportReadLogSummary',
        'NoticeReportReadLogByClass',
        'NoticeReportVoteResponseByItem',
      ] as const) {
        await openScreen(screen, reportParams(school, { filterMode }));
        // Without enough rows, an empty list of cut texts would prove nothing.
        expect([...(await rowsOf(page, 'table-row')), ...(await rowsOf(page, 'chooser'))].length).toBeGreaterThan(4);
        expect(await cutTexts(page), screen).toEqual([]);
      }
    });
  }
});
