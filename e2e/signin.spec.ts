import type { Page } from '@playwright/test';
import type { School } from '../school/server';
import { password } from '../school/world/accounts';
import { expect, test, tile } from './support';

const home = (page: Page) => page.getByRole('button', { name: /^(Menu|選單)$/ });
const account = (page: Page) => page.locator('input:not([type=password])');
const passwordField = (page: Page) => page.locator('input[type=password]');
const stored = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key);

/** The names and passwords with which the app tried to sign in. */
const signIns = (school: School) =>
  school.received
    .filter(({ path }) => path === '/api/app/user/login')
    .map(({ fields }) => fields.slice(0, 2).map(([, value]) => value));

test(
  'a parent of two children signs in, comes back signed in, signs out, and another one signs in',
  { tag: '@any-school' },
  async ({ page, school, openApp, throughStartUp, signIn, pressBack, letTimePass }) => {
    await openApp();
    await throughStartUp();
    await signIn('  lokyi ');
    await expect(home(page)).toBeVisible();
    expect(signIns(school)).toEqual([['lokyi', password]]);
    const switches = school.received.filter(({ path }) => path === '/api/app/user/changeUser');
    expect(switches.map(({ member }) => member)).toEqual(['lokyi', 'lokhim']);

    await page.reload();
    await throughStartUp();
    await expect(home(page)).toBeVisible();
    expect(signIns(school)).toHaveLength(1);

    await home(page).click();
    await letTimePass(1000);
    await page.getByText('登出', { exact: true }).click();
    await page.getByRole('button', { name: '是' }).click();
    await letTimePass(2000);
    await expect(passwordField(page)).toHaveValue('');
    await signIn('szelong');
    await expect(home(page)).toHaveCount(1);
    await pressBack();
    await letTimePass(500);
    await expect(page.getByRole('alertdialog')).toBeVisible();
  },
);

test('an impatient parent signs in once, and a corrected form overtakes the first', async ({
  page,
  school,
  openApp,
  throughStartUp,
  letTimePass,
}) => {
  await openApp({ language: 'english' });
  await throughStartUp();
  const release = school.hold('/api/app/user/login', 1);
  const press = async () => {
    // Dots stand on the button as long as an unchanged form is on its way.
    await page.getByRole('button', { name: 'Login' }).click({ force: true });
    const overlay = page.getByTestId('busy');
    if (await overlay.isVisible()) await overlay.click();
  };
  await account(page).fill('lokhim');
  await passwordField(page).fill(password);
  await press();
  await press();
  expect(signIns(school)).toEqual([['lokhim', password]]);

  await account(page).fill('lokyi');
  await press();
  release();
  await letTimePass(3000);
  expect(signIns(school).slice(1)).toEqual([['lokyi', password]]);
  await expect(page.getByText('陳樂怡').first()).toBeVisible();
});

test('what goes wrong is said, and what was typed stays', async ({
  page,
  school,
  openApp,
  throughStartUp,
  letTimePass,
}) => {
  await openApp({ language: 'english' });
  await throughStartUp();
  const accountOrPassword = 'Login Failure - There is account or password error, or other account problems.';
  const days = [
    { name: 'lokyi', typed: 'moon', says: accountOrPassword },
    { name: 'lokyi@nowhere', says: accountOrPassword },
    { name: 'noaccess', says: 'Login Failure - This account does not own the Intranet App permission.' },
    { name: 'leftschool', says: 'Login Failure - There is an account problem.' },
    { name: 'notoken', says: 'Login Failure - There is an account problem.' },
    { name: 'lokyi', mishap: 'no answer', says: 'Server response timeout. Please try again.' },
    { name: 'lokyi', mishap: 'no JSON', says: 'Server response timeout. Please try again.' },
    {
      name: 'lokyi',
      mishap: 'no answer',
      offline: true,
      says: 'Please check the network connection and try again later.',
    },
  ] as const;
  for (const day of days) {
    if ('mishap' in day) school.goWrong('/api/app/user/login', day.mishap, 1);
    if ('offline' in day) await page.evaluate(() => void (window.phone.offline = true));
    const typed = 'typed' in day ? day.typed : password;
    await account(page).fill(day.name);
    await passwordField(page).fill(typed);
    await page.getByRole('button', { name: 'Login' }).click();
    await letTimePass(300);
    await expect(page.getByRole('alertdialog')).toContainText(day.says);
    await page.getByRole('button', { name: 'I Got It' }).click();
    await expect(account(page)).toHaveValue(day.name);
    await expect(passwordField(page)).toHaveValue(typed);
  }
});

test('a stored token that is refused leads back to the sign-in screen', async ({
  page,
  school,
  openApp,
  throughStartUp,
  signIn,
}) => {
  await openApp({ member: 'lokyi', stored: { '@AsyncStorage:laEnabled': 'true' } });
  school.world.tokens.family.forget();
  await throughStartUp();
  await expect(passwordField(page)).toBeVisible();
  expect(await stored(page, 'secureStore.zurerAziradToken')).toBe('');
  // The signature safeguard is the phone's, and the person has not signed out.
  expect(await stored(page, '@AsyncStorage:laEnabled')).toBe('true');
  await signIn('lokyi');
  await expect(home(page)).toHaveCount(1);
});

test('a sign-in that the back end ends while the app runs is told at the next return to the home screen', async ({
  page,
  school,
  openHome,
  pressBack,
  letTimePass,
  signIn,
}) => {
  await openHome();
  await tile(page, 'Notice').click();
  // For a while the notices can't be had for another reason: nobody is signed out for that.
  school.goWrong('/api/app/school/notice/get_list_by_user', { result: 0 }, 2);
  await pressBack();
  await letTimePass(3000);
  await expect(home(page)).toHaveCount(1);

  school.world.tokens.family.forget();
  await tile(page, 'Notice').click();
  await letTimePass(1000);
  await pressBack();
  await letTimePass(3000);
  await expect(passwordField(page)).toBeVisible();
  await signIn('lokyi');
  await expect(tile(page, 'Notice')).toHaveAccessibleName('Notice, 9 new');
});

test('an edition with schools joins the chosen one to the account', async ({
  page,
  school,
  openApp,
  throughStartUp,
  letTimePass,
  signIn,
}) => {
  await openApp({ edition: 'KV_APP', language: 'english' });
  await throughStartUp();
  await signIn('nobody');
  await page.getByRole('button', { name: 'I Got It' }).click();

  const choose = async (box: string, row: string) => {
    await page.getByRole('button', { name: box }).click();
    await letTimePass(400);
    await page.getByRole('dialog').getByText(row).click();
    await letTimePass(800);
  };
  await page.getByRole('button', { name: 'Select School' }).click();
  await letTimePass(400);
  await expect(page.getByRole('dialog').getByRole('button')).toHaveText([
    '<-- Day Nurseries -->',
    'Little Star Day Nursery',
    'Moonlight Day Nursery',
    '<-- Kindergartens -->',
    'Lakeside Kindergarten',
    'Pine Tree Kindergarten',
  ]);
  await page.getByText('Little Star Day Nursery').click();
  await letTimePass(800);
  await choose('kvstar', '<-- Kindergartens -->');
  await choose('Select School', 'Pine Tree Kindergarten');
  await signIn(' lokyi ');
  await expect(home(page)).toBeVisible();
  expect(signIns(school)).toEqual([
    ['nobody', password],
    ['lokyi@kvpine', password],
  ]);
});

test('Chinese follows the region, and each choice is kept', async ({
  page,
  openApp,
  throughStartUp,
  pressBack,
  letTimePass,
}) => {
  await openApp({ language: 'english', region: 'my' });
  await throughStartUp();
  const tabs = page.getByRole('tab');
  const chosen = page.getByRole('tab', { selected: true });
  const kept = async () => [await stored(page, 'zurerAziradLanguage'), await stored(page, 'zurerAziradRegion')];
  const chooseRegion = async (box: RegExp, region: string) => {
    await page.getByRole('button', { name: box }).click();
    await letTimePass(500);
    await page.getByRole('button', { name: region, exact: true }).click();
    await letTimePass(500);
  };
  await expect(tabs).toHaveText(['简体中文', 'English']);
  await expect(chosen).toHaveText('English');

  await chooseRegion(/Malaysia/, 'China');
  expect(await kept()).toEqual(['english', 'cn']);
  await tabs.first().click();
  await letTimePass(500);
  expect(await kept()).toEqual(['cn', 'cn']);
  await chooseRegion(/中国/, '澳门');
  await expect(tabs).toHaveText(['繁體中文', 'English']);
  await expect(page.getByRole('button', { name: '登入' })).toBeVisible();
  expect(await kept()).toEqual(['zh', 'mo']);
  await chooseRegion(/澳門/, '取消');
  expect(await kept()).toEqual(['zh', 'mo']);
  expect(await pressBack()).toBe(true);
  await expect(tabs.first()).toBeVisible();
});

test.describe('on a narrow phone', () => {
  test.use({ viewport: { width: 320, height: 568 } });

  test("the longest region's name is shown whole", async ({ page, openApp, throughStartUp }) => {
    await openApp({ language: 'english', region: 'hkcn' });
    await throughStartUp();
    const name = page.getByText('Hong Kong(Cross-boundary)');
    expect(await name.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
  });
});
