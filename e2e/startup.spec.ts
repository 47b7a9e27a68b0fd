import { sampleSettings } from '../settings/sample';
import { expect, test } from './support';

const texts = { later: 'Please remind me later', retry: 'Retry' };

test.describe('a newer version', () => {
  test.use({ situation: 'new version', viewport: { width: 320, height: 568 } });

  for (const [os, store] of [
    ['android', 'https://play.google.com/store/apps/details?id=example.tamsa.family.android'],
    ['ios', 'https://store.example/app/tamsa'],
  ] as const) {
    test(`is offered, and start-up goes on behind it (${os})`, async ({
      page,
      openApp,
      throughStartUp,
      letTimePass,
    }) => {
      await openApp({ os, language: 'english' });
      await throughStartUp();
      const dialog = page.getByRole('dialog');
      await expect(dialog).toContainText('TAMSA FAMILY APP v.9.9.99');
      await expect(dialog.getByRole('button')).toHaveCount(os === 'android' ? 3 : 2);
      await expect(dialog.getByText(texts.later)).toBeInViewport({ ratio: 1 });
      await dialog.getByRole('button', { name: /^Update from/ }).click();
      await letTimePass(1500);
      expect(await page.evaluate(() => window.phone.openedLinks)).toEqual([store]);
      await expect(dialog).toHaveCount(0);
      await expect(page.getByRole('button', { name: 'Login' })).toBeVisible();
    });
  }
});

test.describe('a forced update', () => {
  test.use({ situation: 'version no longer allowed' });

  test('stays until it is installed', async ({ page, school, openApp, throughStartUp, pressBack, letTimePass }) => {
    await openApp({ language: 'english', edition: 'KV_APP', member: school.who });
    await throughStartUp();
    const dialog = page.getByRole('dialog');
    await expect(dialog.getByRole('button')).toHaveCount(1);
    await dialog.getByRole('button').click();
    await pressBack();
    await letTimePass(3000);
    await expect(dialog).toBeVisible();
    expect(school.received.map(({ path }) => path)).toEqual(['/api/common/get_config']);
  });
});

test('on a connection that has died the member tries again, and is in', async ({
  page,
  school,
  openApp,
  throughStartUp,
  letTimePass,
}) => {
  school.hold('/api/common/get_config');
  school.hold('/api/app/user/get_user', 1);
  await openApp({ os: 'ios', language: 'english', member: school.who });
  await throughStartUp();
  await letTimePass(40_000);
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('Please check the internet connection and retry.');
  school.goWrong('/api/app/user/get_user', 'no answer', 1);

  // Put off on an iPhone, which closes no app, it can be tried again on the screen that is left.
  await page.getByRole('button', { name: 'Later' }).click();
  await letTimePass(1000);
  await expect(alert).toHaveCount(0);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await page.getByRole('button', { name: texts.retry }).click();
  await letTimePass(1000);
  school.goWrong('/api/app/user/get_user', 'no answer', 2);

  // Put off once more, the question comes again when the person returns to the app. A return reads twice.
  await page.getByRole('button', { name: 'Later' }).click();
  await page.evaluate(() => window.phone.setAppState('background'));
  await page.evaluate(() => window.phone.setAppState('active'));
  await letTimePass(2000);
  await expect(alert).toBeVisible();

  // An answer without a result says nothing about the stored token.
  school.goWrong('/api/app/user/get_user', { result: NaN }, 1);
  await page.getByRole('button', { name: texts.retry }).click();
  await letTimePass(1000);
  await expect(alert).toHaveCount(1);
  await page.getByRole('button', { name: texts.retry }).click();
  await letTimePass(9000);
  await expect(page.getByText('Group Messaging')).toBeVisible();
});

for (const path of [
  '/api/app/user/all_member_list',
  '/api/app/user/changeUser',
  '/api/app/user/gen_access_token',
  '/user/get',
]) {
  test(`the home screen does not wait long for a silent ${path}`, async ({ page, school, openApp, letTimePass }) => {
    school.hold(path);
    await openApp({ language: 'english', member: school.who });
    await letTimePass(27_000);
    await expect(page.getByText('Group Messaging')).toBeVisible();
    await expect(page.getByTestId('busy')).toHaveCount(0);
  });
}

test('a gateway that answers for a dead back end signs nobody out', async ({
  page,
  school,
  openApp,
  throughStartUp,
  letTimePass,
}) => {
  const down = { status: 503, contentType: 'application/json', body: '{"result":-1}' };
  await page.route('**/api/app/user/get_user', (route) => route.fulfill(down), { times: 1 });
  await openApp({ language: 'english', member: school.who });
  await throughStartUp();
  // Its own time-outs come with HTTP 200.
  school.goWrong('/api/app/user/get_user', { result: -1 }, 1);
  for (const pause of [500, 6000]) {
    await page.getByRole('button', { name: texts.retry }).click();
    await letTimePass(pause);
  }
  await expect(page.getByText('Group Messaging')).toBeVisible();
});

test('a version check that answers late disturbs nobody who has signed in meanwhile', async ({
  page,
  school,
  openApp,
  throughStartUp,
  signIn,
  letTimePass,
}) => {
  await openApp({ language: 'english' });
  await throughStartUp();
  const release = school.hold('/api/common/get_config');
  await page.evaluate(() => window.phone.setAppState('background'));
  await letTimePass(1000);
  await page.evaluate(() => window.phone.setAppState('active'));
  await letTimePass(500);
  await signIn();
  await letTimePass(6000);
  await expect(page.getByText('Group Messaging')).toBeVisible();

  release();
  await letTimePass(3000);
  await expect(page.getByText('Group Messaging')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Login' })).toHaveCount(0);
});

test("a sibling app's login is offered once and signs its member in", async ({
  page,
  school,
  openApp,
  throughStartUp,
  letTimePass,
}) => {
  const account = school.world.accounts.find(({ login }) => login === school.who);
  const token = school.world.tokens.platform.issue({ account }, 'sibling');
  const login = { token, language: 'english', region: 'atlantis', uuid: 'sibling' };
  await openApp({ phone: { groupStore: { [sampleSettings.appGroup]: { ririrAvadInfoFault: login } } } });
  await throughStartUp();
  const offer = page.getByRole('alertdialog');
  await offer.getByRole('button', { name: '否' }).click();
  await letTimePass(2000);
  await expect(page.getByRole('button', { name: '登入' })).toBeVisible();

  // Back from the other app: the offer comes again, though not a second time above the first, and now it is taken.
  for (const state of ['background', 'active', 'background', 'active'] as const) {
    await page.evaluate((name) => window.phone.setAppState(name), state);
    await letTimePass(2000);
  }
  await expect(page.getByText(/^你是否希望以/)).toHaveCount(1);
  await offer.getByRole('button', { name: '是' }).click();
  await letTimePass(6000);
  await expect(page.getByText('Group Messaging')).toBeVisible();
  // A region that the app doesn't know changes nothing.
  expect(await page.evaluate(() => localStorage.getItem('zurerAziradRegion'))).toBe('hk');
});
