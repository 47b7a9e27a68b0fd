/*
 * Plays scripted stretches of a day on a phone with a stopped clock and counts the requests that
 * the school received. `callsOf` sets up a fresh school and page for one member, runs the given
 * script and hands back the calls made since the home screen settled. The scripts are built from
 * small steps that tap and then pass time by hand, so nothing depends on how fast the machine is.
 * `report` turns the calls into one limited total and unlimited lines per path, and `measure` puts
 * the results of four such runs together.
 */
import type { Browser, Page } from '@playwright/test';
import type { Received } from '../../school/core/context';
import { type School, startSchool } from '../../school/server';
import { classes, type ClassName } from '../../school/world/classes';
import { manyRequests } from '../../school/world/leave';
import type { Situation } from '../../school/world/situations';
import { load, switchTo, tile } from '../support';
import { leaveApp } from '../support/attendance';
import { chatPath } from '../support/chat';
import { rows } from '../support/leave';
import { answer, lastButton } from '../support/locators';
import { startUpTime, stopTime, type Time } from '../support/time';
import type { Measure, Measurement } from './bench';

/** Somebody's phone. Its clock stands still, so it asks for the same on every machine. */
interface Phone {
  page: Page;
  time: Time;
  school: School;
}

const minutes = 60_000;

/**
 * In each class the ages run from 5000 down to 4501 minutes, so a later entry is a newer message.
 */
const situation: Situation = {
  leaveRequests: manyRequests(2400, { first: -100, perDay: 20 }),
  // Of this week, and nobody has read them.
  chats: (Object.keys(classes) as ClassName[]).flatMap((inClass) =>
    Array.from({ length: 500 }, (_, index) => ({
      inClass,
      from: 'mswong',
      text: 'See you!',
      minutesAgo: 5000 - index,
    })),
  ),
};

/** What `play` makes a phone ask for, from its home screen on. */
async function callsOf(browser: Browser, who: string, play: (phone: Phone) => Promise<void>): Promise<Received[]> {
  // A date and time without an offset is read as local time, so the day starts at eight in the
  // morning in whatever zone this runs.
  const now = new Date('2026-01-14T08:00:00');
  const school = await startSchool({ situation, habits: { emptyChatPage: 'empty' }, now, paused: true });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript('globalThis.__name = (named) => named');
  const time = await stopTime(page, school, now);
  await load(page, school, { member: who, language: 'english' });
  await time.pass(startUpTime);
  // Signing in and starting up have calls of their own; the slice below begins here, so they stay
  // out of the count.
  const before = school.received.length;
  await play({ page, time, school });
  await page.close();
  await school.close();
  // A request that the school could not make sense of spoils the run, as its count would not stand
  // for real use.
  if (school.misunderstood.length > 0) throw new Error(school.misunderstood.join('\n'));
  return school.received.slice(before);
}

/**
 * Leaves the app for `away` milliseconds and returns to it. The page's clock and the school's move
 * by the same amount while the app is left, or the two would disagree about the time.
 */
async function comeBack({ page, time, school }: Phone, away: number): Promise<void> {
  await leaveApp(page, async () => {
    await page.evaluate((milliseconds) => window.runClock!(milliseconds), away);
    school.passTime(away);
  });
  // What the app asks for on its return belongs to the visit, so it gets two seconds of the
  // stopped clock for that.
  await time.pass(2000);
}

/** Opens a feature from the home screen, and returns there. */
async function visit({ page, time }: Phone, title: string, act = async () => {}): Promise<void> {
  await tile(page, title).click();
  await time.pass(2000);
  await act();
  await lastButton(page, 'Back').click();
  await time.pass(2000);
}

async function lookAtLists(phone: Phone): Promise<void> {
  await visit(phone, 'Notice');
  await visit(phone, 'Group Messaging');
}

/**
 * Six returns, each after two hours away, so the visits spread over about twelve hours.
 */
async function parentsDay(phone: Phone): Promise<void> {
  for (let visits = 0; visits < 6; visits += 1) {
    await comeBack(phone, 120 * minutes);
    await lookAtLists(phone);
  }
}

/**
 * The run starts as `lokyi`, so beginning with `lokhim` and alternating makes each of the six
 * switches a real change. A round looks at both lists before and after the switch, which gives 24
 * openings in all.
 */
async function dayWithTwoChildren(phone: Phone): Promise<void> {
  for (const sibling of ['lokhim', 'lokyi', 'lokhim', 'lokyi', 'lokhim', 'lokyi']) {
    await comeBack(phone, 120 * minutes);
    await lookAtLists(phone);
    await switchTo(phone.page, sibling);
    await phone.time.pass(5000);
    await lookAtLists(phone);
  }
}

async function callRoll({ page, time }: Phone): Promise<void> {
  await page.getByTestId('class').filter({ hasText: 'Butterfly' }).getByRole('button').first().click();
  await time.pass(2000);
  await lastButton(page, 'Edit').click();
  await answer(page, 'Batch Mode');
  // The locator is looked up anew for each click, and a radio that has become checked no longer
  // matches. With the indices 0, 1 and 2 the taps thus land on the first, third and fifth of the
  // radios that were unchecked at the start.
  const late = page.getByRole('radio', { name: /: Late$/, checked: false });
  for (const pupil of [0, 1, 2]) await late.nth(pupil).click();
  await lastButton(page, 'Done').click();
  await answer(page, 'Yes');
  await time.pass(2000);
  await answer(page, 'I Got It');
  await lastButton(page, 'Back').click();
  await time.pass(1000);
}

/** Accepts the first request of the list; gives how many calls that takes, from the tap on the button on. */
async function decide({ page, time, school }: Phone): Promise<number> {
  await rows(page).first().click();
  await time.pass(1000);
  // Opening the request has been paid for by now; the count covers the decision and what follows
  // within the three seconds below.
  const before = school.received.length;
  await lastButton(page, 'Accept this Application').click();
  await answer(page, 'I Got It');
  await time.pass(3000);
  return school.received.length - before;
}

/** All of them, and then those of each path. */
function report(what: string, calls: readonly Received[], atMost?: number): Measurement[] {
  const unit = 'calls';
  const paths = [...new Set(calls.map(({ path }) => path))].sort();
  const byPath = paths.map((path) => {
    const some = calls.filter((call) => call.path === path);
    // Sizes are those of the answers as JSON in UTF-8, added up per path and rounded up: 2001
    // bytes show as 3 kB.
    const bytes = some.reduce((sum, { response }) => sum + Buffer.byteLength(JSON.stringify(response)), 0);
    return { what: `    ${path}: ${Math.ceil(bytes / 1000)} kB`, value: some.length, unit };
  });
  // The key `atMost` is left out when there is no limit. The lines per path carry none, so the
  // total alone can fail the run.
  return [{ what, value: calls.length, unit, ...(atMost !== undefined && { atMost }) }, ...byPath];
}

/** What the school's back ends are asked on such days. */
export const measure: Measure = async ({ browser }) => {
  // Filled by the script of the teacher's morning, so that run has to be over before the maximum
  // is taken below.
  const decisions: number[] = [];
  const morning = await callsOf(browser, 'mswong', async (phone) => {
    await visit(phone, 'Attendance Report', () => callRoll(phone));
    await visit(phone, 'Leave Approval', async () => {
      for (let count = 0; count < 5; count += 1) {
        decisions.push(await decide(phone));
        // A quarter of a minute, so the app is left for 15 seconds between two decisions.
        await comeBack(phone, minutes / 4);
      }
    });
  });
  const head = await callsOf(browser, 'principal', (phone) => comeBack(phone, 120 * minutes));
  return [
    ...report("a parent's day: six visits, each to both lists", await callsOf(browser, 'lokyi', parentsDay), 84),
    ...report('the same for each of two children', await callsOf(browser, 'lokyi', dayWithTwoChildren), 200),
    ...report("a teacher's morning: the roll call, and five decisions on leaves", morning, 200),
    { what: 'the costliest of these decisions', value: Math.max(...decisions), unit: 'calls', atMost: 25 },
    ...report(
      'a count of seven groups that the head has never entered',
      head.filter(({ path }) => path.startsWith(chatPath(''))),
      15,
    ),
  ];
};
