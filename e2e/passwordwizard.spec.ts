import type { Page } from '@playwright/test';
import { password } from '../school/world/accounts';
import { sampleSettings } from '../settings/sample';
import type { Opening } from './support';
import { cbsOf, currentScreen, deviceIdOf, expect, jumpClock, newestCode } from './support/passwords';
import { requestsTo, sentFields, test as base, watchLog } from './support/passwords';

const address = 'chan@family.example';
const mayHold = /the new password may be in effect already/;
const timeout = 'Server response timeout. Please try again.';
const emailPhone = (page: Page) => page.getByPlaceholder('Email Address / Mobile Phone Number *');
const code = (page: Page) => page.getByLabel('Verification Code', { exact: true });
const oldPassword = (page: Page) => page.getByPlaceholder('Old Password *');
const newPassword = (page: Page) => page.getByPlaceholder('New Password *');
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();
const headerBack = (page: Page) => page.getByRole('banner').last().getByRole('button');
const errorLine = (page: Page) => page.getByRole('alert');

/** The step on top, the one before it, and the steps that have mounted. */
const steps = (page: Page) =>
  page.evaluate(() => {
    type Wizard = { state: { currentScreen: string; prevScreen: string; references: object } };
    const { state } = (window.rootComponent.state.references as Record<string, Wizard>)['PasswordNavigator']!;
    return { current: state.currentScreen, previous: state.prevScreen, mounted: Object.keys(state.references) };
  });

interface WizardFlow {
  /** Opens the reset above the sign-in screen. */
  openReset(emailPhone?: string): Promise<void>;
  /** Opens the change through the accounts screen. */
  openChange(opening?: Opening): Promise<void>;
}

const test = base.extend<WizardFlow>({
  openReset: async ({ page, openApp, throughStartUp, openScreen }, provide) => {
    await provide(async (value = address) => {
      if (page.url() === 'about:blank') {
        await openApp({ language: 'english' });
        await throughStartUp();
      }
      await openScreen('PasswordNavigator', { initialView: 'Password1', emailPhone: value });
    });
  },
  openChange: async ({ page, openHome, mergeRoot, openScreen, press }, provide) => {
    await provide(async (opening) => {
      if (page.url() === 'about:blank') await openHome(opening);
      await mergeRoot({ useNewLogin: true });
      await openScreen('Account');
      await press('CHANGE PASSWORD');
      await press('Yes');
    });
  },
});

test.describe('the reset', () => {
  test("leads from the platform's sign-in back to it, where only the new password binds the child", async ({
    page,
    school,
    openApp,
    throughStartUp,
    openScreen,
    press,
    answer,
    letTimePass,
  }) => {
    const log = watchLog(page);
    await openApp({ language: 'english' });
    await throughStartUp();
    const child = { userAccPassport: 'newchild', userAccPassword: password };
    await openScreen('LoginTamsaPlumo', { ...child, emailAddress: address, region: 'hk', language: 'english' });
    const parentPassword = page.locator('input[type=password]');
    await parentPassword.fill(password);
    await page.getByRole('link').last().click();
    await expect(emailPhone(page)).toHaveValue(address);
    expect(await steps(page)).toMatchObject({ current: 'Password1', previous: 'PasswordRouter' });
    await press('Continue');
    expect(sentFields(school, '/send_reset')).toEqual([`input=${address}`, `email=${address}`, 'tel=', 'checksum=']);
    await expect(page.getByText(`Please check the email of (${address}) and enter the code`)).toBeVisible();
    expect(await currentScreen(page)).toBe('PasswordNavigator');

    await letTimePass(100);
    await expect(code(page)).toBeFocused();
    await page.keyboard.type('000');
    await expect(page.getByTestId('code-boxes')).toHaveText('000|');
    await expect(button(page, 'Continue')).toBeDisabled();
    await page.keyboard.type('0007');
    await press('Continue');
    await newPassword(page).fill(' moons ');
    await newPassword(page).blur();
    await expect(errorLine(page)).toHaveText('The Password should contain at least 6 characters.');
    await expect(button(page, 'Continue')).toBeDisabled();
    await newPassword(page).fill(' new moon ');
    await press('Continue');
    await expect(errorLine(page)).toHaveText('Reset Password Failure - The verification code entered is incorrect.');
    await letTimePass(1000);
    await expect(page.getByTestId('code-boxes')).toHaveText('000000');

    await code(page).click();
    await page.keyboard.type('12');
    // A finger that only lands on the row may be scrolling the page.
    await code(page).dispatchEvent('pointerdown');
    await expect(page.getByTestId('code-boxes')).toHaveText('12|');
    await code(page).click();
    await page.keyboard.type(newestCode(school));
    await press('Continue');
    await press('Continue');
    expect(sentFields(school, '/reset_password')).toEqual([
      `input=${address}`,
      `vcode=${newestCode(school)}`,
      'password=new moon',
      'checksum=',
    ]);
    expect([cbsOf(school, '/send_reset'), cbsOf(school, '/reset_password')]).toEqual(['off', 'off']);
    await answer('Reset successfully. Please login with the new password.');

    expect(await currentScreen(page)).toBe('LoginTamsaPlumo');
    await letTimePass(500);
    await expect(parentPassword).toHaveValue(password);
    await press('Login');
    await expect(page.getByRole('status')).toContainText('Failed to authenticate with parent account');
    await parentPassword.fill('new moon');
    await press('Login');
    await expect(page.getByRole('status').last()).toContainText('successfully bound');
    expect(log.filter((line) => line.includes(newestCode(school)) || line.includes('new moon'))).toEqual([]);
  });

  test('checks the address or number, and shows only the refusals that have a text', async ({
    page,
    school,
    openReset,
    press,
    mergeRoot,
  }) => {
    await openReset('');
    await expect(button(page, 'Continue')).toBeDisabled();
    for (const [typed, problem] of [
      ['c@family.example', 'Invalid Email Address'],
      ['+852 5550', 'Invalid Phone Number'],
    ] as const) {
      await emailPhone(page).fill(typed);
      await emailPhone(page).blur();
      await expect(errorLine(page)).toHaveText(problem);
      await expect(emailPhone(page)).toHaveValue('');
      await expect(emailPhone(page)).toBeFocused();
    }
    await emailPhone(page).fill('1234 5678');
    await press('Continue');
    await expect(errorLine(page)).toHaveText('The phone number "12345678" has not been registered.');

    await emailPhone(page).fill('5550 2101');
    for (const [fault, lines] of [
      [{ result: 21 }, [/^Send Verification Code Failure - For assistance/]],
      [{ result: -1 }, ['Server response timeout. Please try again.']],
      ['no answer', ['Server response timeout. Please try again.']],
      ['no JSON', ['Server response timeout. Please try again.']],
      [{ result: 3 }, []],
    ] as const) {
      school.goWrong('/user/send_reset', fault);
      await press('Continue');
      await expect(errorLine(page)).toHaveText([...lines]);
      await expect(page.getByTestId('busy')).toHaveCount(0);
    }
    school.goRight('/user/send_reset');
    await mergeRoot({ region: 'cn', cbsEnabled: true });
    await press('Continue');
    expect(sentFields(school, '/send_reset')).toEqual(['input=55502101', 'email=', 'tel=55502101', 'checksum=']);
    expect(requestsTo(school, '/send_reset').at(-1)?.headers).toMatchObject({
      cbs: 'on',
      'x-ca-key': sampleSettings.gatewayKey.cn,
    });
    await expect(page.getByText('Please check the SMS of (55502101)')).toBeVisible();
  });

  test('a resend waits a minute and repeats what was sent, also when the first field has been emptied', async ({
    page,
    school,
    openReset,
    press,
    answer,
    letTimePass,
  }) => {
    school.world.parents.push({ id: '7009', email: 'x@family.example', name: 'X', sex: 'F' });
    await openReset('x@family.example');
    await emailPhone(page).focus();
    const release = school.hold('/user/send_reset');
    // On a phone a tap on a button leaves the focus in the field.
    await button(page, 'Continue').dispatchEvent('click');
    await emailPhone(page).blur();
    await expect(emailPhone(page)).toHaveValue('');
    release();
    await letTimePass(18_500);
    const resend = button(page, /^Resend/);
    await expect(resend).toHaveText('Resend Verification Code(42seconds)');
    await expect(resend).toBeDisabled();

    await jumpClock(page, 5 * 60_000);
    await letTimePass(1000);
    await press('Resend Verification Code');
    await answer('Please check the email of (x@family.example)');
    expect(sentFields(school, '/send_reset', 1)[0]).toBe('input=x@family.example');

    school.goWrong('/user/send_reset', { result: 0 });
    await press('Resend Verification Code');
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    const refusal = 'The email address "x@family.example" has not been registered.';
    await expect(errorLine(page)).toHaveText(refusal);
    await headerBack(page).click();
    await expect(errorLine(page)).toHaveText(refusal);
  });

  test('a failed reset keeps the stage and the password; 208 is a success, also after the wizard has closed', async ({
    page,
    school,
    openReset,
    press,
    pressBack,
    answer,
    openScreen,
    letTimePass,
  }) => {
    await openReset();
    await press('Continue');
    await code(page).fill(newestCode(school));
    await press('Continue');
    await newPassword(page).fill(password);
    for (const [fault, lines] of [
      [{ result: 3 }, []],
      ['no JSON', [mayHold]],
      [{ result: -1 }, [timeout]],
      ['no answer', [mayHold]],
    ] as const) {
      school.goWrong('/user/reset_password', fault);
      await press('Continue');
      await expect(errorLine(page)).toHaveText([...lines]);
      await expect(newPassword(page)).toHaveValue(password);
    }
    school.goRight('/user/reset_password');
    const release = school.hold('/user/reset_password');
    await press('Continue');
    await headerBack(page).click();
    await pressBack();
    await openScreen('PreviousLogins');
    release();
    await letTimePass(500);
    expect(requestsTo(school, '/reset_password').at(-1)?.response).toEqual({ result: 208 });
    await answer('Reset successfully.');
    expect(await currentScreen(page)).toBe('PreviousLogins');
  });

  test('the ways back', async ({ page, school, openReset, press, pressBack, letTimePass, instantly }) => {
    await openReset();
    await press('Continue');
    await letTimePass(5000);
    await code(page).fill('123456');
    await press('Continue');
    await newPassword(page).fill('moon');
    expect(await pressBack()).toBe(true);
    await press('Back');
    await expect(errorLine(page)).toHaveCount(0);
    await expect(page.getByTestId('code-boxes')).toHaveText('123456');
    await press('Continue');
    await expect(newPassword(page)).toHaveValue('moon');
    await headerBack(page).click();
    expect(await steps(page)).toMatchObject({ current: 'Password1', previous: 'Password2' });
    await press('Continue');
    await expect(button(page, /^Resend/)).toHaveText(/60seconds/);
    await press('Back');

    for (const close of [pressBack, () => headerBack(page).click(), () => press('Back')]) {
      await expect(emailPhone(page)).toHaveValue(address);
      await close();
      expect(await currentScreen(page)).toBe('Login');
      await openReset();
    }

    const release = school.hold('/user/send_reset');
    await press('Continue');
    await instantly(pressBack);
    release();
    await letTimePass(0);
    await expect(page.getByTestId('busy')).toHaveCount(0);
    expect((await steps(page)).mounted).toEqual(['PasswordRouter', 'Password1']);
  });
});

test.describe('the change', () => {
  const sibling = { token: 'theirs', language: 'english', region: 'hk', uuid: 'device' };

  test("ends, after the owner's proof, on one sign-in screen without the offer of a sibling app's login", async ({
    page,
    school,
    openChange,
    press,
    answer,
    letTimePass,
    signIn,
  }) => {
    await openChange({ phone: { groupStore: { [sampleSettings.appGroup]: { ririrAvadInfoFault: sibling } } } });
    expect((await steps(page)).mounted).toEqual(['PasswordRouter', 'Password3']);
    expect(await page.evaluate(() => window.rootComponent.state.syncAccountRequired)).toBe(true);
    await oldPassword(page).fill(` ${password} `);
    await oldPassword(page).blur();
    await expect(newPassword(page)).toBeFocused();
    await newPassword(page).fill(password);
    await press('Show password');
    await expect(page.locator('input[type=password]')).toHaveCount(0);
    await press('Continue');
    await expect(errorLine(page)).toHaveText('The old and new passwords cannot be the same');
    expect(requestsTo(school, '/update_password')).toEqual([]);

    await newPassword(page).fill('new moon ');
    // On a phone a tap on a button leaves the focus in the field.
    await button(page, 'Continue').dispatchEvent('click');
    await letTimePass(500);
    expect(sentFields(school, '/update_password')).toEqual([
      'access_token=<lokyi>',
      `device_id=${await deviceIdOf(page)}`,
      `old_password=${password}`,
      'password=new moon',
      'checksum=',
    ]);
    expect(cbsOf(school, '/update_password')).toBe('off');
    await answer('Reset successfully. Please re-login with the new password.');
    await letTimePass(3000);
    expect(await page.evaluate(() => window.phone.ownerChecks)).toHaveLength(1);
    expect(await currentScreen(page)).toBe('Login');
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    await expect(page.locator('input[type=password]')).toHaveCount(1);
    await signIn('lokyi', 'new moon');
    expect(await currentScreen(page)).toBe('MainScreen');
  });

  test('refusals show on the line, and a refused proof leaves the member signed in', async ({
    page,
    school,
    openChange,
    press,
    answer,
    tokenHolders,
  }) => {
    await openChange({ phone: { ownerProof: 'AUTHENTICATION_CANCELED' } });
    await oldPassword(page).fill('wrong');
    await newPassword(page).fill('new moon');
    await press('Continue');
    await expect(errorLine(page)).toHaveText('Changed Password Failure - The old password entered is incorrect.');
    for (const [fault, lines] of [
      [{ result: 21 }, [/The ACCESS TOKEN is no longer valid/]],
      [{ result: 3 }, []],
      ['no JSON', [mayHold]],
      [{ result: -1 }, [timeout]],
      ['no answer', [mayHold]],
      [{ result: 0 }, [mayHold]],
    ] as const) {
      school.goWrong('/user/update_password', fault);
      await press('Continue');
      await expect(errorLine(page)).toHaveText([...lines]);
    }
    await expect(newPassword(page)).toHaveValue('new moon');
    school.goWrong('/user/update_password', { result: 208 });
    await press('Continue');
    await press('I Got It');
    await answer('Authentication was canceled.');
    expect(await currentScreen(page)).toBe('PasswordNavigator');
    expect(await tokenHolders()).toEqual(['lokyi', 'lokyi', 'lokyi']);
  });

  test('closes in three ways; accepted after that, it still signs out', async ({
    page,
    school,
    openChange,
    press,
    pressBack,
    answer,
    letTimePass,
  }) => {
    for (const close of [() => headerBack(page).click(), () => press('Back')]) {
      await openChange();
      await close();
      expect(await currentScreen(page)).toBe('Account');
    }
    await openChange();
    await oldPassword(page).fill(password);
    await newPassword(page).fill('new moon');
    school.goWrong('/user/update_password', 'no answer', 1);
    const releaseLost = school.hold('/user/update_password', 1);
    await press('Continue');
    await pressBack();
    releaseLost();
    await letTimePass(500);
    await answer(mayHold);

    await openChange();
    await oldPassword(page).fill(password);
    await newPassword(page).fill('new moon');
    const release = school.hold('/user/update_password');
    await press('Continue');
    await pressBack();
    expect(await currentScreen(page)).toBe('Account');
    release();
    await letTimePass(500);
    await answer('Please re-login');
    await letTimePass(3000);
    expect(await currentScreen(page)).toBe('Login');
  });
});
