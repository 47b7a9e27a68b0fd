/*
 * Exercises the member directory and the school profile, two screens that load from the school and
 * must cope with slow, failing and odd answers. The directory tests scroll page by page and switch
 * tabs, reading the sent requests in between, so each sent() covers what happened since the one
 * before. The profile tests let time pass to watch the pager turn, and count its timers to see
 * that they end with the screen.
 */
import type { Page } from '@playwright/test';
import { allStaff } from '../school/world/roll';
import { expect, faults, test, tile } from './support';
import { busy, button } from './support/locators';
import { newRequests, opened, scrollToEnd, shown } from './support/media';
import { drag } from './support/touch';

test.describe('the directory', () => {
  const studentList = '/api/app/school/people_list/get_student_list';
  const people = (page: Page) => page.getByTestId('person');
  const tab = (page: Page, name: string) => page.getByRole('tab', { name }).click();
  const end = (page: Page) => page.getByText('No more data');
  const pupils = (offset: number) =>
    `get_student_list accessToken=<lokyi> offset=${offset} class_id= limit=24 lang=english sort_config[studentName]=asc checksum=`;

  test('both tabs are read to their ends', { tag: '@any-school' }, async ({ page, school, openHome, letTimePass }) => {
    await openHome();
    const sent = newRequests(school);
    await tile(page, 'Member List').click();
    await letTimePass(2000);
    // Two seconds without scrolling must bring no second page; the list reads on only when
    // scrolled.
    expect(sent()).toEqual([pupils(0)]);
    const { listedPupils } = school.world;
    expect((await shown(people(page)))[0]).toMatch(
      new RegExp(`^${listedPupils[0]!.nameEnglish} \\| K\\d\\w+ Class \\(1\\)$`),
    );
    while (!(await end(page).isVisible())) await scrollToEnd(people(page), letTimePass);
    await scrollToEnd(people(page), letTimePass);
    // Each offset is the number of pupils received so far: 96 plus a last page of 9 gives 105, and
    // the empty page there brings up the end notice. The Set allows for an offset that is asked
    // for twice.
    expect([...new Set(sent())]).toEqual([24, 48, 72, 96, 105].map(pupils));
    expect((await shown(people(page))).at(-1)).toContain(listedPupils.at(-1)!.nameEnglish);
    await letTimePass(5000);
    await tab(page, 'Student');
    // Tapping the tab that is already open must not load it again.
    expect(sent()).toEqual([]);

    await tab(page, 'Teacher');
    expect(sent()).toEqual(['get_staff_list accessToken=<lokyi> offset=0 limit=24 lang=english checksum=']);
    expect((await shown(people(page)))[0]).toBe(allStaff(school.world)[0]!.nameEnglish);
    await scrollToEnd(people(page), letTimePass);
    await expect(end(page)).toBeInViewport();
  });

  test('a slow page stays out of the other tab, and a failure leaves the tabs working', async ({
    page,
    school,
    openScreen,
    letTimePass,
  }) => {
    const release = school.hold(studentList, 1);
    await openScreen('MemberList');
    await busy(page).click();
    await tab(page, 'Teacher');
    const teachers = await shown(people(page));
    release();
    await letTimePass(500);
    // The pupils' page arrived after the switch to Teacher; it must not be mixed into the
    // teachers.
    expect(await shown(people(page))).toEqual(teachers);

    for (const fault of faults) {
      school.goWrong(studentList, fault, 1);
      // Switching back has to load the pupils afresh, otherwise the fault would never be met. It
      // strikes once, so Try Again succeeds; a fault given as an object offers no retry.
      await tab(page, 'Student');
      await expect(people(page).or(busy(page)).or(end(page))).toHaveCount(0);
      const tryAgain = button(page, 'Try Again');
      if (typeof fault === 'object') await expect(tryAgain).toHaveCount(0);
      else {
        await tryAgain.click();
        await expect(people(page).first()).toBeVisible();
      }
      await tab(page, 'Teacher');
      expect((await shown(people(page)))[0]).toBe(teachers[0]);
    }
  });

  test.describe('with 20 pupils', () => {
    test.use({ situation: { listedPupils: 20 } });

    test('it asks on at the end, and never says that it is there', async ({
      page,
      school,
      openScreen,
      letTimePass,
    }) => {
      await openScreen('MemberList');
      const sent = newRequests(school);
      await scrollToEnd(people(page), letTimePass);
      // Twenty is less than the limit of 24, yet a further page is still asked for, at offset 20.
      expect(sent()).toEqual([pupils(20)]);
      await expect(end(page)).toHaveCount(0);
    });

    test('it survives odd responses', async ({ openHome, openScreen, trySpoiltResponses }) => {
      await openHome();
      await trySpoiltResponses(studentList, () => openScreen('MemberList'));
    });
  });
});

test.describe('the profile', () => {
  const path = '/api/app/school/info/get_info';
  /** The page that the dots name, and the one that is shown. */
  const pages = (page: Page) =>
    page.getByTestId('pager').evaluate((pager) => {
      const dots = [...pager.querySelectorAll('[data-testid=dot]')];
      const white = dots.findIndex((dot) => getComputedStyle(dot).backgroundColor === 'rgb(255, 255, 255)');
      // The first number is -1 when no dot is white. A page is 390 pixels wide, so a scroll of 780
      // gives 2, and a turn still under way gives a fraction, which the polls wait out.
      return [white, pager.firstElementChild!.scrollLeft / 390];
    });

  test('the pager turns every 5 seconds, and goes on from a swiped page', async ({
    page,
    school,
    openHome,
    letTimePass,
  }) => {
    await openHome();
    const sent = newRequests(school);
    await tile(page, 'School Info').click();
    expect(sent()).toEqual(['get_info accessToken=<lokyi> lang=english checksum=']);
    for (const text of [
      'Maple Lane Kindergarten',
      '楓林里幼稚園',
      'Ground Floor, 8 Maple Lane',
      '55500199',
      'Facilities :',
    ]) {
      await expect(page.getByText(text, { exact: true }).last()).toBeVisible();
    }
    await letTimePass(4000);
    expect(await pages(page)).toEqual([0, 0]);
    await letTimePass(1000);
    await expect.poll(() => pages(page)).toEqual([1, 1]);
    // A swipe of 320 pixels to the left goes from page 1 to 2. Five seconds later the pager wraps
    // to 0; one that had missed the swipe would only then reach 2.
    await drag(page, [360, 150], [40, 150]);
    await expect.poll(() => pages(page)).toEqual([2, 2]);
    await letTimePass(5000);
    expect(await pages(page)).toEqual([0, 0]);
  });

  for (const os of ['android', 'ios'] as const) {
    test(`web, mail and telephone links open on ${os}`, async ({ page, openHome, openScreen }) => {
      await openHome({ os });
      await page.evaluate(() => (window.open = () => null));
      await openScreen('SchoolInfo');
      const site = 'https://maple.school.example';
      await expect(page.getByRole('link')).toHaveText([
        site,
        'office@school.example',
        'head@school.example',
        '55500100',
        '55500101',
      ]);
      // A double click must open each link only once.
      for (const name of [site, 'head@', '55500101']) await page.getByRole('link', { name }).dblclick();
      const others = ['mailto:head@school.example', 'tel:5550 0101'];
      // Only iOS puts the website into a browser tab, and without tabs it falls back to an
      // ordinary link. The telephone link keeps a space that its text leaves out.
      expect(await opened(page)).toEqual(
        os === 'ios' ? { tabs: [site], links: others } : { tabs: [], links: [site, ...others] },
      );
      await page.evaluate(() => (window.phone.browserTabs = false));
      await page.getByRole('link', { name: site }).click();
      expect(await opened(page)).toEqual({ tabs: [], links: [site] });
    });
  }

  test('a school without one says so; other failures leave a blank page', async ({
    page,
    school,
    openScreen,
    pressBack,
  }) => {
    for (const fault of [{ result: 2 }, ...faults]) {
      school.goWrong(path, fault);
      await openScreen('SchoolInfo');
      // Only result 2 brings up the message; any other fault leaves neither message, spinner nor
      // pager.
      await expect(page.getByText('No data')).toHaveCount(typeof fault === 'object' && fault.result === 2 ? 1 : 0);
      await expect(busy(page).or(page.getByTestId('pager'))).toHaveCount(0);
      await pressBack();
    }
  });

  test('no timer outlives the screen, also when the response comes after it', async ({
    page,
    school,
    openHome,
    openScreen,
    pressBack,
    letTimePass,
  }) => {
    await openHome();
    // Replaces the timer functions after the home screen has started and before the profile opens,
    // so timers set earlier aren't counted. The handle keeps the Set in the page for count to read
    // later.
    const timers = await page.evaluateHandle(() => {
      const running = new Set<unknown>();
      const [start, stop] = [window.setInterval, window.clearInterval];
      Object.assign(window, {
        setInterval: (step: () => void, period: number) => {
          const timer = start(step, period);
          // The period of 5000 picks out the pager's timer; others run untracked.
          if (period === 5000) running.add(timer);
          return timer;
        },
        clearInterval: (timer: number) => [running.delete(timer), stop(timer)],
      });
      return running;
    });
    const count = () => timers.evaluate(({ size }) => size);
    await openScreen('SchoolInfo');
    expect(await count()).toBe(1);
    await pressBack();
    // This time the answer comes after Back, when it must start no timer. The final count of 0
    // also shows that the first visit's timer was cleared.
    const release = school.hold(path);
    await openScreen('SchoolInfo');
    await pressBack();
    release();
    await letTimePass(500);
    expect(await count()).toBe(0);
  });

  test('it survives odd responses', async ({ openHome, openScreen, trySpoiltResponses }) => {
    await openHome();
    // Matches data itself, whatever begins with data.school_photo at any depth, and five single
    // fields such as data.tel.
    const only = /^data(\.(school_photo.*|logo|all_name|all_address|tel|column1))?$/;
    await trySpoiltResponses(path, () => openScreen('SchoolInfo'), { only });
  });
});
