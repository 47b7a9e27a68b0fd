/*
 * Checks the video list and its filter from the outside: the tests open the Video screen, pick a
 * type with its year, grade, class or student, then compare the first card and the requests that
 * reached the school. Cards and boxes are found by the wording of their labels, so a changed label
 * breaks the locators. newRequests returns a reader that hands over what came since its last call,
 * which makes the order of the sent() calls part of the checks.
 */
import type { Page } from '@playwright/test';
import { classes } from '../school/world/classes';
import { accountNamed, pupilsOf } from '../school/world/roll';
import { currentScreen, expect, faults, test } from './support';
import { alert, answer, busy, button, choose } from './support/locators';
import { newRequests, opened, shown, turning } from './support/media';

const schoolVideos = '/api/app/school/school_video/get_school_video_list';

const cards = (page: Page) => button(page, / (School|Grade|Class|Student) Video$/);
const first = async (page: Page) => (await shown(cards(page)))[0];
const openFilter = (page: Page) => button(page, 'School Video Filter').click();
const chooseType = (page: Page, name: string) => page.getByRole('radio', { name }).click();
const boxes = (page: Page) => button(page, /^(Year|Grade|Class|Student): /);
const finish = (page: Page) => button(page, 'Finish').click();

test.describe('a teacher', () => {
  test.use({ situation: 'staff member' });
  // Builds a log line with the token first and the language last: request('get_year') gives
  // get_year accessToken=<mswong> lang=english.
  const request = (call: string, ...fields: string[]) =>
    [call, 'accessToken=<mswong>', ...fields, 'lang=english'].join(' ');
  const years = request('get_year');
  const classChain = (year: string, id: string) => [
    years,
    request('get_class', `year_id=${year}`),
    request('get_student', `year_id=${year} class_id=${id} limit=100 offset=0`),
  ];

  test('filters by each type, and finds the choice again', async ({
    page,
    school,
    openHome,
    openScreen,
    pressBack,
  }) => {
    await openHome();
    const sent = newRequests(school);
    await openScreen('Video');
    expect(sent()).toEqual([years, request('get_school_video_list', 'year_id=2025')]);
    expect(await first(page)).toBe('The story of the balloons | 2026-01-14 08:59:00 School Video');

    await openFilter(page);
    await chooseType(page, 'Grade Video');
    await choose(page, 'Grade: K1', 'K2');
    await finish(page);
    expect(sent()).toEqual([
      years,
      years,
      request('get_grade', 'year_id=2025'),
      request('get_grade_video_list', 'year_id=2025 grade_id=32'),
    ]);
    expect(await first(page)).toMatch(/^K2: .* Grade Video$/);

    await openFilter(page);
    await expect(boxes(page)).toHaveText([/2025-2026/, /K2/]);
    // Drops the requests that reopening the filter sent, so that the next comparison starts with
    // the change of type.
    sent();
    await chooseType(page, 'Class Video');
    await choose(page, 'Year: 2025-2026', '2024-2025');
    await choose(page, 'Class: K1Duckling Class', 'K2Ladybird Class');
    await finish(page);
    // Each choice runs the chain again from get_year: the switch to Class Video with the first
    // class of 2025 (511), the new year with its first class (411), then the class 422. The last
    // line is the list that Finish asks for.
    expect(sent()).toEqual([
      ...classChain('2025', '511'),
      ...classChain('2024', '411'),
      ...classChain('2024', '422'),
      request('get_class_video_list', 'year_id=2024 class_id=422'),
    ]);

    await openFilter(page);
    await expect(page.getByRole('radio', { checked: true })).toHaveText('Class Video');
    await expect(boxes(page)).toHaveText([/2024-2025/, /K2Ladybird Class/]);
    await chooseType(page, 'Student Video');
    const [one, two] = pupilsOf(school.world, classes.butterfly);
    await choose(page, `Student: ${one!.nameEnglish}`, two!.nameEnglish);
    await finish(page);
    expect(sent().at(-1)).toBe(request('get_student_video_list', `year_id=2024 user_id=${two!.id}`));

    await openFilter(page);
    await chooseType(page, 'School Video');
    // Leaving by Back instead of Finish must discard the new type, so the list still holds the
    // second pupil's videos.
    await pressBack();
    expect(await first(page)).toMatch(new RegExp(`^${two!.nameEnglish}: .* Student Video$`));
  });

  test('gets nothing of an overtaken request, in the list or in the filter', async ({
    page,
    school,
    openScreen,
    letTimePass,
  }) => {
    // Held until the filter is finished, so that the school list arrives after the grade list that
    // replaced it.
    const releaseVideos = school.hold(schoolVideos);
    await openScreen('Video');
    // The click waits for the busy indicator, which proves that the list is still loading when the
    // filter opens.
    await busy(page).click();
    await openFilter(page);
    // Holds the grades of 2025-2026 while the year is changed to 2024-2025. Their late answer must
    // not refill the boxes.
    const releaseGrades = school.hold('/api/app/user/get_grade', 1);
    await chooseType(page, 'Grade Video');
    await choose(page, 'Year: 2025-2026', '2024-2025');
    releaseGrades();
    await letTimePass(500);
    await expect(boxes(page)).toHaveText([/2024-2025/, /K1/]);
    await finish(page);
    releaseVideos();
    await letTimePass(500);
    // July and August 2025 fall in the school year 2024-2025, so the date tells the chosen year
    // from the overtaken one.
    expect(await first(page)).toMatch(/^K1: .* \| 2025-0[78].* Grade Video$/);
  });
});

test("a family's student videos are the child's; the cards follow the phone", async ({
  page,
  school,
  openScreen,
  letTimePass,
  pressBack,
}) => {
  await openScreen('Video');
  // Collects the distinct left+width pairs of the cards, one per column. Upright, 10+370+10 fills
  // 390 pixels; turned, three cards of 260 with gaps of 20 and margins of 10 fill 840.
  const widths = () =>
    cards(page).evaluateAll((nodes) =>
      [
        ...new Set(
          nodes.map(
            (node) =>
              `${Math.round(node.getBoundingClientRect().left)}+${Math.round(node.getBoundingClientRect().width)}`,
          ),
        ),
      ].sort(),
    );
  expect(await widths()).toEqual(['10+370']);
  await page.setViewportSize({ width: 840, height: 390 });
  await letTimePass(1000);
  await expect.poll(widths).toEqual(['10+260', '290+260', '570+260']);

  await openFilter(page);
  expect(await turning(page)).toBe('free');
  await chooseType(page, 'Student Video');
  await expect(boxes(page)).toHaveCount(0);
  const sent = newRequests(school);
  await finish(page);
  const { id } = accountNamed(school.world, 'lokyi');
  expect(sent()).toEqual([`get_student_video_list accessToken=<lokyi> year_id=2025 user_id=a${id} lang=english`]);
  expect(await first(page)).toMatch(/^Chan Lok Yi: /);
  expect(await turning(page)).toBe('free');
  await pressBack();
  expect(await turning(page)).toBe('portrait');
});

test.describe('with one video of each kind', () => {
  test.use({ situation: { videos: 3 } });

  for (const os of ['android', 'ios'] as const) {
    test(`a page opens in the browser of the member's choice, on ${os}`, async ({
      page,
      school,
      openHome,
      openScreen,
      pressBack,
    }) => {
      await openHome({ os });
      await page.evaluate(() => (window.open = () => null));
      await openScreen('Video');
      const [embed, link] = [`${school.address}/youtube/embed/maple009001?rel=0`, `${school.address}/videos/9003`];

      await page.getByText('The story').click();
      await expect(alert(page)).toContainText('Please select the opening method for the Youtube clip.');
      await answer(page, 'Internal Browser');
      // The internal browser is a tab on iOS but a frame inside the app on Android, which has to
      // be left with Back before the list can be used again.
      if (os === 'ios') expect(await opened(page)).toEqual({ tabs: [embed], links: [] });
      else {
        await expect(page.frameLocator('iframe').locator('p')).toHaveText('maple009001: paused');
        await pressBack();
      }

      await page.getByText('Flying our kites').click();
      await expect(alert(page)).toContainText('Please select the opening method for the video clip.');
      await answer(page, 'External Browser');
      // Without browser tabs the second tap on the story asks nothing and goes straight out. No
      // iOS tab is left in the result below because the earlier opened() already took it.
      await page.evaluate(() => (window.phone.browserTabs = false));
      await page.getByText('The story').click();
      expect(await opened(page)).toEqual({ tabs: [], links: [link, embed] });

      await page.getByText('Little cooks').click();
      expect(await currentScreen(page)).toBe('AVPlayerWithDownload');
    });
  }

  test('the filter works after each failure', async ({ page, school, openScreen, pressBack }) => {
    for (const fault of faults) {
      // One failure each, met in turn: the year request fails as the screen opens, so no list is
      // asked for and the screen stays blank. The first Finish then meets the failing list, and
      // the second gets the three cards.
      school.goWrong('/api/app/user/get_year', fault, 1);
      school.goWrong(schoolVideos, fault, 1);
      await openScreen('Video');
      await expect(page.getByText('No Video').or(busy(page)).or(cards(page))).toHaveCount(0);
      await openFilter(page);
      await finish(page);
      const isRefused = typeof fault === 'object';
      await expect(page.getByText(isRefused ? 'No Video' : 'The list could not be loaded.')).toBeVisible();
      await openFilter(page);
      await finish(page);
      await expect(cards(page)).toHaveCount(3);
      await pressBack();
    }
  });

  test('the list survives odd responses', async ({ openHome, openScreen, trySpoiltResponses }) => {
    await openHome();
    // Spoils data, data.0, data.0.video_name and data.0.thumbnail, and no other field.
    await trySpoiltResponses(schoolVideos, () => openScreen('Video'), {
      only: /^data(\.0(\.(video_name|thumbnail))?)?$/,
    });
  });
});
