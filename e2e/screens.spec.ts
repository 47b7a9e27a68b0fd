import type { Component } from 'react';
import { currentScreen, expect, test } from './support/account';

test('a screen that throws while rendering keeps its header and both ways back, and the app works on', async ({
  page,
  openScreen,
  press,
  pressBack,
}) => {
  const logged: string[] = [];
  page.on('console', (message) => logged.push(message.text()));
  const failure = page.getByTestId('screen-failure');

  for (const goBack of [() => press('Back'), pressBack]) {
    await openScreen('Account');
    await expect(page.getByText('Swap Account')).toBeVisible();
    await page.evaluate(() => {
      const screen = window.rootComponent.state.references.Account as unknown as Component;
      screen.setState({ rowUserGetAllMemberData: null });
    });
    await expect(failure).toContainText("This page can't be shown.");
    await expect(page.getByRole('button', { name: 'CHANGE PASSWORD' })).toHaveCount(0);
    await goBack();
    expect(await currentScreen(page)).toBe('MainScreen');
    await expect(failure).toHaveCount(0);
  }
  expect(logged.filter((line) => /^renderError.*Account.*TypeError/.test(line))).toHaveLength(2);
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
  expect(await pressBack()).toBe(true);
  expect(await currentScreen(page)).toBe('Account');
  await expect(page.getByRole('alertdialog')).toContainText('Read this first');

  await press('OK');
  await pressBack();
  expect(await currentScreen(page)).toBe('MainScreen');
});
