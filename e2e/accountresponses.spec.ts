import { password } from '../school/world/accounts';
import { currentScreen, everywhere, expect, nameOnCard, test } from './support/account';

const getUser = '/api/app/user/get_user';
const login = '/api/app/user/login';
const memberList = '/api/app/user/all_member_list';

test('a member check without a member signs nobody in, and can be tried again', async ({
  page,
  school,
  openApp,
  throughStartUp,
  press,
  letTimePass,
  tokenHolders,
}) => {
  school.goWrong(getUser, { result: 1, data: null }, 1);
  await openApp({ member: 'lokyi', language: 'english' });
  await throughStartUp();
  school.goWrong(getUser, { result: 1, data: [] }, 1);
  await press('Retry');
  await expect(page.getByRole('alertdialog')).toContainText('Please check the internet connection');
  expect(await page.evaluate(() => localStorage.getItem('secureStore.zurerAziradToken'))).not.toBe('undefined');

  school.goWrong(memberList, { spoil: { at: ['data', '0'], value: null } });
  await press('Retry');
  await letTimePass(3000);
  await expect(nameOnCard(page, '陳樂怡')).toBeVisible();
  expect(await tokenHolders()).toEqual(everywhere('lokyi'));
});

/** The record and its own fields; of the names and the switches, one each stands for the others. */
const ownFields = /^data(\.\w+)?$/;
const innerFields = /^data\.(school\.name_english|school_info\.(\w+|setting\.notice))$/;

for (const [path, only] of [
  [getUser, ownFields],
  [getUser, innerFields],
  ['/api/app/user/changeUser', /^data(\.(access_token|id|display_id))?$/],
  [memberList, /^data/],
  ['/api/app/user/gen_access_token', /^data/],
  ['/user/get', /^data(\.\w+(\.0)?)?$/],
] as const) {
  test(`the member check survives odd responses of ${path} at ${only}`, async ({
    page,
    school,
    openHome,
    letTimePass,
    trySpoiltResponses,
  }) => {
    await openHome();
    const check = async () => {
      const token = school.tokenOf('lokyi');
      await page.evaluate((sent) => window.rootComponent.state.references.Router?._checkUser(sent), token);
      await letTimePass(2000);
      // So that "Retry" leads on.
      school.goRight(path);
    };
    await trySpoiltResponses(path, check, { only });
  });
}

test('the accounts screen survives odd member lists', async ({ openHome, openScreen, trySpoiltResponses }) => {
  await openHome();
  await trySpoiltResponses(memberList, () => openScreen('Account'));
});

test('adding an account survives odd trial sign-ins', async ({
  page,
  school,
  openHome,
  fillAddMember,
  press,
  trySpoiltResponses,
}) => {
  school.goWrong('/api/app/user/add_member', { result: 106 });
  await openHome();
  await fillAddMember();
  const only = /^data(\.(access_token|is_first_login|userAccEmail))?$/;
  await trySpoiltResponses(login, () => press('Add'), { only });
  await expect(page.getByPlaceholder('User Code')).toHaveValue('newchild');
});

test.describe('on the sign-in screen', () => {
  test.beforeEach(async ({ openApp, throughStartUp }) => {
    await openApp({ language: 'english' });
    await throughStartUp();
  });

  test('the sign-in survives odd responses', async ({ page, signIn, letTimePass, trySpoiltResponses }) => {
    const signInAndOut = async () => {
      await signIn();
      if ((await currentScreen(page)) !== 'MainScreen') return;
      await expect(page.getByRole('button', { name: 'School Info' })).toBeVisible();
      await page.evaluate(() => window.rootComponent._globalLogout());
      await letTimePass(500);
    };
    const only = /^data(\.(access_token|id|display_id|acc_passport|name|user_type|school|class|is_first_login))?$/;
    await trySpoiltResponses(login, signInAndOut, { only });
  });

  test('the version check survives odd responses', async ({ page, letTimePass, trySpoiltResponses }) => {
    await trySpoiltResponses('/api/common/get_config', async () => {
      await page.evaluate(() => window.rootComponent.state.references.Router?._getAsyncStorage());
      await letTimePass(500);
    });
  });
});

test.describe("the kindergarten platform's sign-in", () => {
  test.use({ situation: 'address known to the platform' });

  for (const path of ['/auth/login', '/user/get']) {
    test(`survives odd responses of ${path}`, async ({
      page,
      school,
      openApp,
      throughStartUp,
      openScreen,
      press,
      trySpoiltResponses,
    }) => {
      school.goWrong('/family/add_member', { result: 24 });
      await openApp({ language: 'english' });
      await throughStartUp();
      const child = { userAccPassport: 'newchild', userAccPassword: password };
      await openScreen('LoginTamsaPlumo', {
        ...child,
        emailAddress: 'ng@family.example',
        region: 'hk',
        language: 'english',
      });
      await page.getByPlaceholder('Password').fill(password);
      await trySpoiltResponses(path, () => press('Login'), { only: /^data(\.\w+(\.0(\.(family_id|permit_kid))?)?)?$/ });
    });
  }
});
