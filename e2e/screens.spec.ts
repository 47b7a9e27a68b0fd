/*
 * Checks what holds for the app's screens in general: what happens when one fails to render, is
 * covered by another, or is tapped twice in quick succession. Many tests reach into
 * `window.rootComponent`, the running app's root, to spoil a screen's state, open an alert or
 * navigate, and then judge the result from the page as a user would see it. Waits are part of
 * several checks, because a dialog that closes or a screen that follows takes a moment.
 */
import type { Component } from 'react';
import type { ScreenBase } from '../src/shell';
import { navigate } from './support/rootComponent';
import { switchTo, tile } from './support';
import { currentScreen, expect, test } from './support/account';
import { row } from './support/leave';
import { alert, answer, button, choose } from './support/locators';
import { tapAtOnce } from './support/touch';

test('a screen that throws while rendering keeps its header and both ways back, and the app works on', async ({
  page,
  openScreen,
  press,
  pressBack,
}) => {
  const logged: string[] = [];
  page.on('console', (message) => logged.push(message.text()));
  const failure = page.getByTestId('screen-failure');

  // The failure is brought about twice, once for each way back, so it also shows that the screen
  // opens normally after having failed.
  for (const goBack of [() => press('Back'), pressBack]) {
    await openScreen('Account');
    await expect(page.getByText('Swap Account')).toBeVisible();
    await page.evaluate(() => {
      const screen = window.rootComponent.state.references.Account as unknown as Component;
      // Rendering with null in place of the member data throws a TypeError inside the screen,
      // which is the failure wanted here.
      screen.setState({ rowUserGetAllMemberData: null });
    });
    await expect(failure).toContainText("This page can't be shown.");
    await expect(page.getByRole('button', { name: 'CHANGE PASSWORD' })).toHaveCount(0);
    await goBack();
    expect(await currentScreen(page)).toBe('MainScreen');
    await expect(failure).toHaveCount(0);
  }
  // One line for each round. It has to name the screen as well as the error.
  expect(logged.filter((line) => /^renderError.*Account.*TypeError/.test(line))).toHaveLength(2);
});

test('covered screens and headers show what was merged meanwhile when they return', async ({
  page,
  school,
  openScreen,
  mergeRoot,
  pressBack,
}) => {
  await openScreen('Account');
  await openScreen('SchoolInfo');
  // Merged while Account lies covered, so Account has to show the new language when it returns, in
  // its body and in its header.
  await mergeRoot({ language: 'zh' });
  await pressBack();
  await expect(page.getByText('Swap Account')).toHaveCount(0);
  await expect(page.getByRole('banner').last()).toContainText(/\p{Script=Han}/u);

  await mergeRoot({ language: 'english' });
  await expect(page.getByText('Swap Account')).toBeVisible();
  await mergeRoot({ messageBadge: 77 });
  // Before the count on the return replaces it.
  const respond = school.hold('/api/app/school/notice/get_list_by_user');
  await pressBack();
  await expect(tile(page, 'Instant Message')).toHaveText('Instant Message77');
  respond();
});

test('an open alert keeps the back key from a screen that opens beneath it', async ({
  page,
  openHome,
  openScreen,
  press,
  pressBack,
}) => {
  await openHome();
  await page.evaluate(() => window.rootComponent._alert('Message', 'Read this first', [{ text: 'OK' }]));
  await openScreen('Account');
  // True means that the app handled the key itself. The alert stays open and so does the screen
  // beneath it.
  expect(await pressBack()).toBe(true);
  expect(await currentScreen(page)).toBe('Account');
  await expect(page.getByRole('alertdialog')).toContainText('Read this first');

  await press('OK');
  // With the alert gone, the key works on the screen again.
  await pressBack();
  expect(await currentScreen(page)).toBe('MainScreen');
});

test("the second half of a double tap on a dialog's button presses neither the screen nor the next dialog", async ({
  page,
  openHome,
  instantly,
  letTimePass,
}) => {
  await openHome();
  await page.evaluate(() => {
    const root = window.rootComponent;
    const ask = (message: string, onPress: () => void) => root._alert('Message', message, [{ text: 'Yes', onPress }]);
    // Each Yes opens the next alert from within its own press, so the next button may appear just
    // where the second tap lands.
    ask('First', () => ask('Second', () => ask('Third', () => undefined)));
  });
  for (const next of ['Second', 'Third']) {
    await instantly(() => button(page, 'Yes').dblclick());
    // If the second tap counted, the first round would already show Third.
    await expect(alert(page).last()).toContainText(next);
    await letTimePass(300);
    await expect(alert(page)).toHaveCount(1);
  }
  // No dialog follows the third one, so here the second tap would fall on the home screen and
  // could open a tile.
  await instantly(() => button(page, 'Yes').dblclick());
  await letTimePass(1000);
  await expect(alert(page)).toHaveCount(0);
  expect(await currentScreen(page)).toBe('MainScreen');
});

test('a question opens once, and counts as a no when another screen or another member comes before it', async ({
  page,
  openHome,
  openScreen,
  letTimePass,
  pressBack,
}) => {
  const question = alert(page);
  await openScreen('AttendanceApplyLeave', { displayCalendar: true, displayForm: false });
  await pressBack();
  await row(page, '2026/01/21').click();
  const cancel = button(page, 'Cancel Application');
  // Two taps before the app can react to the first. They must open one question, not two.
  await tapAtOnce(cancel, cancel);
  await expect(question).toHaveCount(1);

  await openScreen('Account');
  await expect(question).toHaveCount(0);
  await pressBack();
  // The question that was closed from outside has to be settled: a screen that still waited for
  // its answer wouldn't ask again.
  await cancel.click();
  await answer(page, 'No');
  await expect(question).toHaveCount(0);

  await openHome();
  // Going back from the home screen asks a question of its own, which the change of member has to
  // close.
  await pressBack();
  await expect(question).toHaveCount(1);
  await switchTo(page, 'lokhim');
  await letTimePass(2000);
  await expect(question).toHaveCount(0);
});

test("a question that can't be rendered counts as a no, and the next one opens", async ({
  page,
  openHome,
  openScreen,
}) => {
  // Adds an entry whose name is an object to a list in the screen's state. React can't render an
  // object as text, so the chooser that lists the entry throws when it opens. The entries already
  // there are kept.
  const spoil = (name: string, field: string) =>
    page.evaluate(
      ([screenName, list]) => {
        const screens = window.rootComponent.state.references as Record<string, unknown>;
        const screen = screens[screenName] as Component<object, Record<string, object[]>>;
        screen.setState((state) => ({ [list]: [...state[list]!, { name: {} }] }));
      },
      [name, field] as const,
    );
  await openHome({ member: 'mswong' });
  await openScreen('VideoList');
  await choose(page, 'All Video', 'School Video');
  await spoil('VideoList', 'yearData');
  await button(page, '2025-2026').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Opening another chooser on the same screen shows that the failed one no longer blocks it.
  await choose(page, 'School Video', 'All Video');

  await openScreen('NewNoticeList');
  await spoil('NewNoticeList', 'months');
  await button(page, 'All Months').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await choose(page, 'All Categories', 'Done');
});

test('a screen opens one other at a time, while the root opens whatever lies on top', async ({
  page,
  openHome,
  openScreen,
  pressBack,
  letTimePass,
}) => {
  await openHome();
  // Both taps arrive before the first has opened anything. The first wins and the second is
  // dropped.
  await tapAtOnce(tile(page, 'Instant Message'), tile(page, 'Calendar'));
  await letTimePass(1000);
  expect(await currentScreen(page)).toBe('NewMessageList');
  await pressBack();

  // This screen leaves `navigator` with the one that opened it.
  await openScreen('Account');
  await page.evaluate(() => {
    const { navigation } = window.rootComponent.state.references.Account as unknown as ScreenBase<'Account'>;
    navigation.navigate('YoutubePlayer', { videoId: '' });
  });
  await openScreen('Support');
  expect(await currentScreen(page)).toBe('Support');
});

test("the screens that a parent's taps never lead to work as well", async ({
  page,
  openScreen,
  press,
  letTimePass,
}) => {
  await openScreen('NewNoticeCodeView', { fontSize: 100, content: '<b>Outing</b>' });
  // The markup is expected as plain text, tags included.
  await expect(page.getByText('<b>Outing</b>')).toBeVisible();

  await openScreen('Menu');
  await press('ACCOUNTS MANAGEMENT');
  expect(await currentScreen(page)).toBe('Account');

  await navigate(page, 'PreBlank', {});
  await letTimePass(500);
  expect(await currentScreen(page)).toBe('PreBlank');
  // PreBlank is still there after 500 ms and has given way to Blank after 600, so both waits are
  // tied to its delay.
  await letTimePass(100);
  expect(await currentScreen(page)).toBe('Blank');
});
