import type { Page } from '@playwright/test';
import { classes } from '../school/world/classes';
import { pupilsOf } from '../school/world/roll';
import { youtubeId } from '../school/world/videos';
import { currentScreen, expect, faults, switchTo, test, tile } from './support';
import { busy, button, choose } from './support/locators';
import { newRequests, opened, options } from './support/media';
import { scrollToEnd, shown, turning } from './support/media';

const videos = '/api/app/school/school_video';
const info = '/api/app/school/info';

const rows = (page: Page) => page.getByTestId('video');
const first = async (page: Page) => (await shown(rows(page)))[0];
const video = (page: Page, position: number) => page.getByText(new RegExp(`^${position}\\. `));
const bookmark = (page: Page, action: 'Add' | 'Remove', position: number) =>
  button(page, new RegExp(`^${action} bookmark: ${position}\\. `));
const stored = (page: Page) => page.evaluate(() => localStorage.getItem('zurerAziradLikedVideo'));
const player = (page: Page) => page.frameLocator('iframe').locator('p');

/** A member's requests, as `newRequests` gives them. */
function requestsOf(login: string) {
  const start = `accessToken=<${login}> lang=english`;
  return {
    years: `get_year ${start} checksum=`,
    grades: (year: string) => `get_grade ${start} year_id=${year} checksum=`,
    classes: (year: string) => `get_class ${start} year_id=${year} checksum=`,
    pupils: (inClass: string, offset = 0) =>
      `get_student_list ${start} year_id=2025 class_id=${inClass} offset=${offset} limit=50 sort=name search= checksum=`,
    all: (offset: number) => `get_video_list ${start} school_id=128 offset=${offset} limit=50 checksum=`,
    videos: (mode: string, whose: string) => `get_${mode}_video_list ${start} ${whose} offset=0 limit=50 checksum=`,
  };
}

test(
  "a parent sees the child's videos in every mode",
  { tag: '@any-school' },
  async ({ page, school, openHome, letTimePass }) => {
    await openHome();
    const sent = newRequests(school);
    const lokyi = requestsOf('lokyi');
    await tile(page, 'Video').click();
    await letTimePass(500);
    expect(sent()).toEqual([lokyi.years, lokyi.all(0), lokyi.all(50), lokyi.all(58)]);
    expect(await first(page)).toBe('School Video | 2026-01-14 08:59:00 | 1. The story of the balloons');
    await scrollToEnd(rows(page), letTimePass);
    await expect(video(page, 58)).toBeVisible();

    const { id } = school.world.accounts.find(({ login }) => login === 'lokyi')!;
    let label = 'All Video';
    for (const [next, mode, whose, title] of [
      ['School Video', 'school', 'year_id=2025', 'The story'],
      ['Grade Video', 'grade', 'grade_id=32', 'K2: '],
      ['Class Video', 'class', 'class_id=521', 'Butterfly Class: '],
      ['Personal Video', 'student', `user_id=${id}`, 'Chan Lok Yi: '],
    ] as const) {
      await choose(page, label, next);
      expect(sent()).toEqual([lokyi.videos(mode, whose)]);
      expect(await first(page)).toMatch(new RegExp(`^${next} .* 1\\. ${title}`));
      label = next;
    }
    await expect(button(page, '2025-2026')).toHaveCount(0);
    await choose(page, label, label);
    await choose(page, label, 'Cancel');
    expect(sent()).toEqual([]);
    await choose(page, label, 'Bookmarked Video');
    await expect(page.getByText('No Video')).toBeVisible();
  },
);

test('each kind opens in its player or tab', async ({ page, school, openHome, openScreen, pressBack, letTimePass }) => {
  school.world.videos.splice(
    0,
    Infinity,
    ...school.world.videos.toSorted((one, other) => one.id - other.id).slice(0, 3),
  );
  const [youtube, , link] = school.world.videos;
  await openHome({ os: 'ios' });
  await openScreen('VideoList');

  await video(page, 1).click();
  await expect(page.getByRole('heading', { name: 'Youtube Player' })).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
  await letTimePass(1500);
  await expect(player(page)).toHaveText(`${youtubeId(youtube!)}: paused`);
  expect(await turning(page)).toBe('free');
  const box = () => page.locator('iframe').boundingBox();
  const [top, height] = [44, (390 * 9) / 16];
  expect(await box()).toEqual({
    x: 0,
    y: expect.closeTo(top + (800 - height) / 2, 0),
    width: 390,
    height: expect.closeTo(height, 0),
  });
  await page.setViewportSize({ width: 844, height: 359 });
  await letTimePass(500);
  await expect.poll(box).toEqual({ x: 142, y: top, width: 560, height: 315 });
  await page.setViewportSize({ width: 390, height: 844 });
  await pressBack();
  expect([await currentScreen(page), await turning(page)]).toEqual(['VideoList', 'portrait']);

  await video(page, 2).click();
  expect(await currentScreen(page)).toBe('AVPlayerWithDownload');
  await expect(page.locator('video')).toHaveAttribute('src', `${school.address}/shelf/balloons.mp4`);
  await pressBack();

  const url = `${school.address}/videos/${link!.id}`;
  await page.evaluate(() => (window.open = () => null));
  await video(page, 3).dblclick();
  expect(await opened(page)).toEqual({ tabs: [url], links: [] });
  await page.evaluate(() => (window.phone.browserTabs = false));
  await video(page, 3).click();
  expect(await opened(page)).toEqual({ tabs: [], links: [url] });
});

test('of two quick taps the first video plays', async ({ page, school, openScreen, letTimePass }) => {
  school.world.videos.splice(0, Infinity, ...school.world.videos.filter(({ id }) => id === 9001 || id === 9004));
  await openScreen('VideoList');
  await page.getByText(/^\d\. /).evaluateAll((nodes) => nodes.forEach((node) => (node as HTMLElement).click()));
  await letTimePass(2000);
  await expect(player(page)).toHaveText('maple009001: paused');
});

test('bookmarks are stored in turn, and outlive a restart and a switch of accounts', async ({
  page,
  school,
  openHome,
  openScreen,
  letTimePass,
  throughStartUp,
}) => {
  school.world.videos.splice(0, Infinity, ...school.world.videos.filter(({ level }) => level === 'school'));
  const [one, two] = school.world.videos;
  await openHome({ stored: { zurerAziradLikedVideo: '{"no":"list"}' } });
  await openScreen('VideoList');
  await bookmark(page, 'Add', 2)
    .or(bookmark(page, 'Add', 1))
    .evaluateAll((nodes) => nodes.forEach((node) => (node as HTMLElement).click()));
  await expect(bookmark(page, 'Remove', 2)).toBeVisible();
  expect(await stored(page)).toBe(`[${one!.id},${two!.id}]`);

  await page.reload();
  await throughStartUp();
  await switchTo(page, 'lokhim');
  await letTimePass(3000);
  await openScreen('VideoList');
  await choose(page, 'All Video', 'Bookmarked Video');
  await expect(rows(page)).toHaveCount(2);
  await bookmark(page, 'Remove', 1).click();
  expect(await shown(rows(page))).toEqual([expect.stringContaining(`1. ${two!.title.english}`)]);
  expect(await stored(page)).toBe(`[${two!.id}]`);
});

test.describe('a teacher', () => {
  test.use({ situation: 'staff member' });
  const teacher = requestsOf('mswong');

  test('sees all videos of the school, and the bookmarked ones among them', async ({
    page,
    school,
    openHome,
    openScreen,
    letTimePass,
  }) => {
    await openHome();
    const sent = newRequests(school);
    await openScreen('VideoList');
    const { length } = school.world.videos;
    const pages = [...Array.from({ length: Math.ceil(length / 50) }, (_, index) => index * 50), length].map(
      teacher.all,
    );
    expect(sent()).toEqual([teacher.years, ...pages]);
    await expect(button(page, '2025-2026')).toHaveCount(0);
    await bookmark(page, 'Add', 2).click();
    const second = await video(page, 2).innerText();
    await scrollToEnd(rows(page), letTimePass);
    await bookmark(page, 'Add', length).click();
    const last = await video(page, length).innerText();

    await choose(page, 'All Video', 'Bookmarked Video');
    expect(sent()).toEqual(pages);
    await expect(page.getByText(/^\d+\. /)).toHaveText([second.replace(/^\d+/, '1'), last.replace(/^\d+/, '2')]);
    await expect(button(page, '2025-2026')).toHaveCount(0);
  });

  test('goes down the filters, each of which resets those below', async ({ page, school, openScreen }) => {
    await openScreen('VideoList');
    const sent = newRequests(school);
    await choose(page, 'All Video', 'School Video');
    expect(sent()).toEqual([teacher.videos('school', 'year_id=2025')]);
    await button(page, '2025-2026').click();
    await expect(options(page)).toHaveText(['2024-2025', '2025-2026', 'Cancel']);
    await expect(page.locator('[aria-label="School Video"]')).toHaveCSS('opacity', '0');
    await options(page).last().click();

    await choose(page, 'School Video', 'Grade Video');
    await choose(page, 'K1', 'K3');
    expect(sent()).toEqual([
      teacher.grades('2025'),
      teacher.videos('grade', 'grade_id=31'),
      teacher.videos('grade', 'grade_id=33'),
    ]);

    await choose(page, 'Grade Video', 'Class Video');
    expect(sent()).toEqual([teacher.grades('2025'), teacher.classes('2025'), teacher.videos('class', 'class_id=511')]);
    await choose(page, 'K1', 'K2');
    await choose(page, 'Butterfly Class', 'Ladybird Class');
    expect(sent()).toEqual([
      teacher.classes('2025'),
      teacher.videos('class', 'class_id=521'),
      teacher.videos('class', 'class_id=522'),
    ]);
    expect(await first(page)).toContain('1. Ladybird Class: ');

    await choose(page, '2025-2026', '2024-2025');
    expect(sent()).toEqual([teacher.grades('2024'), teacher.classes('2024'), teacher.videos('class', 'class_id=411')]);
    await button(page, 'Class Video').click();
    await expect(options(page)).toHaveText([
      'All Video',
      'School Video',
      'Grade Video',
      'Class Video',
      'Bookmarked Video',
      'Cancel',
    ]);
  });

  test("sees pupils' videos of this year only, and none for an empty class", async ({ page, school, openScreen }) => {
    await openScreen('VideoList');
    const sent = newRequests(school);
    const pupils = (name: 'duckling' | 'dolphin') => pupilsOf(school.world, classes[name]);
    const own = ({ id }: { id: string }) => teacher.videos('student', `user_id=${id}`);
    const [one, two] = pupils('duckling');
    await choose(page, 'All Video', 'Personal Video');
    expect(sent()).toEqual([teacher.grades('2025'), teacher.classes('2025'), teacher.pupils('511'), own(one!)]);
    await choose(page, one!.nameEnglish, two!.nameEnglish);
    await choose(page, '2025-2026', '2024-2025');
    await expect(page.getByText('"Personal Video" is not supported for "Non-Current Academic Year".')).toBeVisible();
    expect(sent()).toEqual([own(two!)]);
    expect(await first(page)).toContain(`1. ${two!.nameEnglish}: `);

    await choose(page, 'K1', 'K3');
    expect(sent()).toEqual([teacher.classes('2025'), teacher.pupils('531'), own(pupils('dolphin')[0]!)]);
    await choose(page, 'Dolphin Class', 'Whale Class');
    expect(sent()).toEqual([teacher.pupils('533')]);
    await expect(page.getByText('No Video')).toBeVisible();
    await button(page, 'No Student Data').click();
    await expect(options(page)).toHaveCount(0);

    // The total promises more pupils than there are.
    school.goWrong(`${info}/get_student_list`, { spoil: { at: ['data', 'total'], value: 60 } });
    await choose(page, 'Whale Class', 'Dolphin Class');
    expect(sent()).toEqual([teacher.pupils('531'), teacher.pupils('531', 24), own(pupils('dolphin')[0]!)]);
  });

  test('gets nothing of a chain or a run of pages that was overtaken', async ({
    page,
    school,
    openScreen,
    letTimePass,
  }) => {
    const releasePage = school.hold(`${videos}/get_video_list`);
    await openScreen('VideoList');
    await busy(page).click();
    const releaseGrades = school.hold(`${info}/get_grade`);
    await choose(page, 'All Video', 'Class Video');
    await busy(page).click();
    await choose(page, 'Class Video', 'School Video');
    const sent = newRequests(school);
    const before = await shown(rows(page));
    releasePage();
    releaseGrades();
    await letTimePass(500);
    expect([sent(), await shown(rows(page))]).toEqual([[], before]);
    await scrollToEnd(rows(page), letTimePass);
    expect((await shown(rows(page))).at(-1)).toContain('| 21. ');
  });

  test('can go on after each failure', async ({ page, school, openScreen, pressBack }) => {
    for (const fault of faults) {
      school.goWrong(`${videos}/get_video_list`, fault);
      school.goWrong(`${info}/get_grade`, fault);
      await openScreen('VideoList');
      // Without a response nobody knows whether there are any.
      const isRefused = typeof fault === 'object';
      await expect(page.getByText(isRefused ? 'No Video' : 'The list could not be loaded.')).toBeVisible();
      if (!isRefused) {
        school.goRight(`${videos}/get_video_list`);
        await button(page, 'Try Again').click();
        await expect(video(page, 1)).toBeVisible();
      }
      await choose(page, 'All Video', 'Grade Video');
      await expect(button(page, 'No Grade Data')).toBeVisible();
      await expect(page.getByText('No Video').or(busy(page))).toHaveCount(0);
      await expect(page.getByText('The list could not be loaded.')).toBeVisible();
      school.goRight(`${info}/get_grade`);
      const release = school.hold(`${info}/get_grade`);
      await button(page, 'Try Again').click();
      await expect(busy(page)).toBeVisible();
      await expect(button(page, 'Try Again')).toHaveCount(0);
      release();
      await expect(button(page, 'No Grade Data')).toHaveCount(0);
      await choose(page, 'Grade Video', 'School Video');
      await expect(video(page, 1)).toBeVisible();
      await pressBack();
    }
  });
});

test("years that come late leave a family with the child's videos", async ({
  page,
  school,
  openScreen,
  letTimePass,
}) => {
  const release = school.hold(`${info}/get_year`);
  await openScreen('VideoList');
  await busy(page).click();
  await choose(page, 'All Video', 'Class Video');
  release();
  await letTimePass(500);
  expect(await first(page)).toContain('1. Butterfly Class: ');
});

test('a later page that fails leaves the earlier ones; Back and a switch stop the pages', async ({
  page,
  school,
  openScreen,
  letTimePass,
  pressBack,
}) => {
  const path = `${videos}/get_video_list`;
  await page.route(`**${path}`, (route) =>
    route.request().postData()?.includes('offset=50') ? route.abort() : route.continue(),
  );
  await openScreen('VideoList');
  await scrollToEnd(rows(page), letTimePass);
  expect((await shown(rows(page))).at(-1)).toContain('| 50. ');
  await page.unrouteAll();
  await pressBack();

  for (const leave of [pressBack, () => switchTo(page, 'lokhim')]) {
    const release = school.hold(path);
    await openScreen('VideoList');
    await leave();
    await letTimePass(3000);
    const sent = newRequests(school);
    release();
    await letTimePass(500);
    expect([sent(), await currentScreen(page), await busy(page).count()]).toEqual([[], 'MainScreen', 0]);
  }
});

test.describe('with one video', () => {
  test.use({ situation: { videos: 1 } });

  test('the list survives odd responses', async ({ openHome, openScreen, trySpoiltResponses }) => {
    await openHome();
    await trySpoiltResponses(`${videos}/get_video_list`, () => openScreen('VideoList'));
  });
});

test('the plain player plays each form of url at once, and nothing else', async ({
  page,
  school,
  openScreen,
  pressBack,
}) => {
  for (const [video_url, id] of [
    ['https://youtu.be/vAbCdEfGh_1?t=4', 'vAbCdEfGh_1'],
    ['https://www.youtube.com/watch?list=7&v=AbCdEfGh-12&t=4', 'AbCdEfGh-12'],
    ['https://www.youtube.com/embed/<b>"/x</b>1', '<b>"/x</b>1'],
  ]) {
    await openScreen('VideoContent', { video_url, video_type: '1' });
    await expect(player(page)).toHaveText(`${id}: playing`);
    await pressBack();
  }

  await openScreen('VideoContent', { video_url: `${school.address}/shelf/balloons.mp4`, video_type: 2 });
  await expect(page.locator('video')).toHaveJSProperty('controls', false);
  await expect
    .poll(() => page.locator('video').evaluate((node: HTMLVideoElement) => node.currentTime))
    .toBeGreaterThan(0);
  expect(await turning(page)).toBe('free');
  await pressBack();
  expect(await turning(page)).toBe('portrait');

  for (const params of [{ video_url: 'https://youtu.be/short', video_type: 1 }, { video_type: 2 }, {}]) {
    await openScreen('VideoContent', params);
    await expect(page.getByRole('heading', { name: 'Video Player' })).toBeVisible();
    await expect(page.locator('iframe, video')).toHaveCount(0);
    await pressBack();
  }
});
