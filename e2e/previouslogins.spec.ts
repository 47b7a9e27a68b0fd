import { currentScreen, expect, test } from './support/account';

const key = 'zurerAziradPreviousLogins';

test('a pupil and a teacher are listed in the order of their sign-ins', async ({
  page,
  openApp,
  throughStartUp,
  openScreen,
  signIn,
  signOutInDrawer,
  press,
  pressBack,
}) => {
  await openApp({ language: 'english' });
  await throughStartUp();
  await openScreen('PreviousLogins');
  await expect(page.getByText('No logins on this device yet')).toBeVisible();
  await pressBack();

  await signIn('lokyi');
  await signOutInDrawer();
  await signIn('mswong');
  await openScreen('PreviousLogins');
  await expect(page.getByTestId('previous-login')).toHaveText([
    /^2026-01-14 .*Chan Lok Yi \(lokyi\).*Kindergarten.*K2.*Butterfly.* \(\w+\)$/,
    /^2026-01-14 .*Wong Man Yee \(mswong\).*Kindergarten$/,
  ]);
  await press('Back');
  expect(await currentScreen(page)).toBe('MainScreen');
});

test('damaged text is an empty list, and an entry shows what it has', async ({
  page,
  openHome,
  openScreen,
  pressBack,
}) => {
  await openHome({ stored: { [key]: '[{' } });
  expect(await page.evaluate((name) => localStorage.getItem(name), key), 'a sign-in leaves it alone').toBe('[{');
  const show = async (text: string) => {
    await page.evaluate(([name, value]) => localStorage.setItem(name, value), [key, text] as const);
    await openScreen('PreviousLogins');
  };
  for (const damaged of ['[{"date":', '{"date":"today"}']) {
    await show(damaged);
    await expect(page.getByText('No logins on this device yet')).toBeVisible();
    await pressBack();
  }
  const bare = { accPassport: 'lokyi', userType: 'STUDENT', gradeName: null, classType: null, accessToken: 'secret' };
  await show(JSON.stringify([null, { ...bare, className: { english: 'Bunny' } }, 7]));
  await expect(page.getByTestId('previous-login')).toHaveText(['(lokyi)Bunny']);
});
