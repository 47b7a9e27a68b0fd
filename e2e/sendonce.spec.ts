/*
 * Checks that an impatient user can't send the same request twice: signing a notice, adding an
 * account, changing a password, using a code or binding a child. The fixture `pressImpatiently`
 * does the work, and the tests bring the app to the right button and name the path to be counted.
 * Later steps depend on earlier ones, since a code has to be requested before it can be read from
 * the school and typed in.
 */
import { password } from '../school/world/accounts';
import { codeField, emailPhoneLabel, expect, field, newestCode, requestsTo } from './support/bind';
import { shown, signedIn, test as base, tiles } from './support/bind';

const address = 'chan@family.example';

const test = base.extend<{
  /** A double tap, whose second half takes the overlay away, and one more tap: the request goes out once. */
  pressImpatiently(button: string | RegExp, path: string): Promise<void>;
}>({
  // Holds the answer so that the further taps fall while the request is still running, then counts
  // the requests to that path. It leaves the answer released, so a test can go on with whatever
  // follows.
  pressImpatiently: ({ page, school, press, dismissBusy, letTimePass }, provide) =>
    provide(async (button, path) => {
      // Counted first, because a test may have used the same path before.
      const before = requestsTo(school, path).length;
      const release = school.hold(path);
      await press(button);
      // The password editor sends a second after the press.
      await letTimePass(600);
      await dismissBusy();
      // A tap on a button that is disabled by now.
      await page.getByRole('button', { name: button, exact: true }).last().click({ force: true });
      await letTimePass(600);
      release();
      // Long enough for a late second request. In the password editor a tap at 600 ms would send
      // at 1600, and this wait runs from 1200 to 2300.
      await letTimePass(1100);
      expect(requestsTo(school, path), path).toHaveLength(before + 1);
    }),
});

test.describe(() => {
  test.use({ situation: 'unread text notice' });

  test('a notice is signed once', async ({ page, openScreen, pressImpatiently }) => {
    await openScreen('NewNoticeContent', { noticeId: '4001', laEnabled: 'NO' });
    await pressImpatiently('Sign', '/api/app/school/notice/set_read_log');
    await expect(page.getByRole('alertdialog')).toContainText('Signing notice successful.');
  });
});

test('an account is added once, and this device is registered with it', async ({
  page,
  school,
  openHome,
  fillAddMember,
  pressImpatiently,
}) => {
  await openHome();
  await fillAddMember();
  await pressImpatiently('Add', '/api/app/user/login');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  // Looks for the new account among the registrations, whichever others were sent.
  expect(requestsTo(school, '/changeUser').map(({ member }) => member)).toContain('newchild');
});

test('a password is changed once, in the editor and in the wizard', async ({
  page,
  school,
  openScreen,
  letTimePass,
  pressImpatiently,
  answer,
}) => {
  // The first change is refused, so the old password is still the right one when the wizard asks
  // for it below.
  school.goWrong('/user/update_password', { result: 0 });
  school.goWrong('/api/app/user/update_passwd', { result: 0 });
  await openScreen('AccountEdit', { initView: 'changePassword', currentView: 'changePassword' });
  await letTimePass(200);
  await page.getByLabel('Old Password', { exact: true }).fill(password);
  await page.getByLabel('New Password', { exact: true }).fill('new moon');
  await pressImpatiently('Change Password', '/user/update_password');
  // Matches a button with any label, just to close the message about the refusal.
  await answer(/./);

  // Only this path is put right, as it is the one the wizard uses.
  school.goRight('/user/update_password');
  await openScreen('PasswordNavigator', { initialView: 'Password3', emailPhone: '' });
  await field(page, 'Old Password *').fill(password);
  await field(page, 'New Password *').fill('new moon');
  await pressImpatiently('Continue', '/user/update_password');
  // One message, not one for each tap.
  await expect(page.getByRole('alertdialog')).toHaveCount(1);
});

test.describe('a code is asked for once and used once', () => {
  test.beforeEach(async ({ openApp, throughStartUp }) => {
    await openApp({ language: 'english' });
    await throughStartUp();
  });

  test('in the password editor', async ({ page, school, openScreen, letTimePass, pressImpatiently, answer }) => {
    await openScreen('AccountEdit', { initView: 'forgotPassword1', currentView: 'forgotPassword1' });
    await letTimePass(200);
    await page.getByLabel('Email/Mobile Number', { exact: true }).fill(address);
    await pressImpatiently('Get Verification Code', '/user/send_reset');
    // The question that follows offers the address itself as a button.
    await answer(address);
    // Read only now, since the code exists once the request above has been answered.
    await page.getByLabel('Verification Code', { exact: true }).fill(newestCode(school));
    await page.getByLabel('New Password', { exact: true }).fill('new moon');
    await pressImpatiently('Done', '/user/reset_password');
    await expect(page.getByRole('alertdialog')).toHaveCount(1);
  });

  test('in the password wizard', async ({ page, school, openScreen, press, pressImpatiently }) => {
    await openScreen('PasswordNavigator', { initialView: 'Password1', emailPhone: address });
    await pressImpatiently('Continue', '/user/send_reset');
    await page.getByLabel('Verification Code', { exact: true }).fill(newestCode(school));
    // A plain press: the requests counted in this test are the one for the code and the one that
    // uses it.
    await press('Continue');
    await field(page, 'New Password *').fill('new moon');
    await pressImpatiently('Continue', '/user/reset_password');
    await expect(page.getByRole('alertdialog')).toHaveCount(1);
  });

  // The first sign-in asks for an address and then for the code sent to it. Each step uses the
  // last input on the page.
  test('at the first sign-in', async ({ page, school, signIn, press, pressImpatiently }) => {
    await signIn('newchild');
    await press('Go');
    await page.locator('input').last().fill('baba@family.example');
    await pressImpatiently('Get Verification Code', '/api/app/user/reg_mail');
    await page.locator('input').last().fill(newestCode(school));
    await pressImpatiently('Verify Now', '/api/app/user/verify_mail');
    await expect(page.getByRole('alertdialog')).toContainText('Verification Success');
  });
});

test.describe('an address that the kindergarten platform knows', () => {
  test.use({ situation: 'address known to the platform' });

  test('a child is bound once', async ({ page, openApp, throughStartUp, openScreen, pressImpatiently }) => {
    await openApp({ language: 'english' });
    await throughStartUp();
    await openScreen('LoginTamsaPlumo', {
      emailAddress: 'ng@family.example',
      userAccPassport: 'newchild',
      userAccPassword: password,
      region: 'hk',
      language: 'english',
    });
    // The account's own password is already among the parameters; this one is typed into the last
    // password field on the page.
    await page.locator('input[type=password]').last().fill(password);
    await pressImpatiently('Login', '/family/add_member');
    await expect(page.getByRole('status')).toContainText('successfully bound');
  });
});

test.describe('the binding wizard sends once', () => {
  test('a registration, its codes and an account', async ({
    page,
    school,
    openApp,
    throughStartUp,
    openWizard,
    press,
    pressImpatiently,
    letTimePass,
  }) => {
    await openApp({ language: 'english' });
    await throughStartUp();
    await openWizard('Bind1');
    await field(page, 'Name of parent *').fill('Ng Chi Fung');
    await field(page, emailPhoneLabel).fill('ng@family.example');
    await field(page, 'Password *').fill('full moon');
    await pressImpatiently('Continue', '/user/register');

    // Resend can be pressed after a minute. Its label is matched by its beginning alone.
    await letTimePass(60_000);
    await pressImpatiently(/^Resend/, '/user/resend');
    // Has to be read after the resend, so that the newest code is typed and not the one from the
    // registration.
    await codeField(page).fill(newestCode(school));
    await pressImpatiently('Continue', '/user/verify');

    await press(/Add School Account/);
    for (const [name, text] of Object.entries({
      'Account Code': 'newchild',
      'School Code': 'maple',
      Password: password,
    })) {
      // Each field gets the focus before it is filled, as it would under a finger.
      await field(page, name).focus();
      await field(page, name).fill(text);
    }
    await pressImpatiently('Continue', '/auth/login');
    // The login is followed by the binding request. That one isn't counted by `pressImpatiently`,
    // so it is checked here.
    expect(requestsTo(school, '/family/add_member')).toHaveLength(1);
    await expect(tiles(page)).toHaveCount(2);
  });

  test("a known parent's password", async ({ page, openWizard, registerAs, pressImpatiently }) => {
    await openWizard('Bind1');
    await registerAs('lee@family.example');
    await page.locator('input[type=password]').last().fill(password);
    await pressImpatiently('Login', '/auth/login');
    expect(await shown(page)).toBe('Bind3');
  });

  // Choosing a member sends both of these requests, and a second tap could fall into either, so
  // each is held in a test of its own.
  for (const path of ['/user/swap', '/api/app/user/get_kid_token']) {
    test(`the choice of a member, during ${path}`, async ({ page, openWizard, pressImpatiently, letTimePass }) => {
      await openWizard('Bind4');
      await pressImpatiently(/陳樂謙/, path);
      // Gives the rest of the sign-in time to finish before the screen and the member are read.
      await letTimePass(3000);
      expect([await shown(page), await signedIn(page)]).toEqual(['MainScreen', 'lokhim']);
    });
  }
});
