import type { Page } from '@playwright/test';
import { password } from '../school/world/accounts';
import { mailbox } from '../school/world/mailbox';
import { expect, test } from './support';

const family = 'chan@family.example';

/** What can be done on the accounts screen, which is reached through the drawer. */
function accountsScreen(page: Page, letTimePass: (milliseconds: number) => Promise<void>) {
  const press = async (name: string | RegExp) => {
    await page.getByRole('button', { name }).last().click();
    await letTimePass(1500);
  };
  const open = async () => {
    await press('Menu');
    await press('ACCOUNTS MANAGEMENT');
  };
  return { press, open };
}

test.describe('a person with several accounts', () => {
  test.use({
    situation: {
      who: 'lokhim',
      accounts: { mswong: { email: family }, szelong: { email: family, inClass: 'duckling' } },
    },
  });

  test(
    'sees them all and switches to another',
    { tag: '@any-school' },
    async ({ page, school, openHome, throughStartUp, letTimePass }) => {
      await openHome({ member: 'lokhim' });
      const { open, press } = accountsScreen(page, letTimePass);
      await open();
      for (const line of [family, 'lokhim', 'K1-Duckling Class']) {
        await expect(page.getByText(line, { exact: true }).first()).toBeVisible();
      }
      const tiles = page.getByRole('button', { name: /K\d-|STAFF/ });
      await expect(tiles).toContainText([
        /陳樂怡.*K2-Butterfly Class.*lokyi/,
        /李思朗/,
        /黃敏儀.*STAFF\/\u200bTEACHER.*mswong/,
      ]);

      // Neither the platform's token nor the new list can be had: the switch holds all the same.
      school.goWrong('/api/app/user/gen_access_token', 'no answer', 1);
      school.goWrong('/api/app/user/all_member_list', 'no answer', 1);
      await press(/陳樂怡/);
      await expect(page.getByText('Swap Account')).toHaveCount(0);
      await expect(page.getByText('陳樂怡', { exact: true })).toBeVisible();
      await expect(page.getByText('陳樂謙', { exact: true })).toHaveCount(0);

      await page.reload();
      await throughStartUp();
      await expect(page.getByText('陳樂怡', { exact: true })).toBeVisible();
    },
  );

  test('stays who they are when a switch fails', async ({ page, school, openHome, letTimePass }) => {
    await openHome({ member: 'lokhim' });
    const { open, press } = accountsScreen(page, letTimePass);
    await open();
    const changeUser = '/api/app/user/changeUser';
    for (const fault of [{ result: 21 }, 'no answer', 'no JSON', { result: 1 }] as const) {
      school.goWrong(changeUser, fault, 1);
      await press(/黃敏儀/);
      await expect(page.getByRole('alertdialog')).toContainText('Fail to switch user');
      await press('I Got It');
      await expect(page.getByText('Swap Account')).toBeVisible();
    }
    await press('Back');
    await expect(page.getByText('陳樂謙', { exact: true })).toBeVisible();
  });
});

test('without a connection it says so, and nobody is told to register an address again', async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  school.goWrong('/api/app/user/all_member_list', 'no answer');
  await openHome();
  const { open, press } = accountsScreen(page, letTimePass);
  await open();
  await expect(page.getByText('The list could not be loaded.')).toBeVisible();
  school.goRight('/api/app/user/all_member_list');
  await press('Try Again');
  await expect(page.getByRole('button', { name: /陳樂謙/ })).toBeVisible();

  school.goWrong('/api/app/user/all_member_list', 'no answer');
  await press('Back');
  await open();
  await expect(page.getByText('The list could not be updated.')).toBeVisible();
  await expect(page.getByRole('button', { name: /陳樂謙/ })).toBeVisible();
  await press('CHANGE PASSWORD');
  await expect(page.getByRole('alertdialog')).toContainText('log in again');
});

test('an added account is there at once', async ({ page, openHome, letTimePass }) => {
  await openHome({ member: 'szelong' });
  const { open, press } = accountsScreen(page, letTimePass);
  await open();
  await expect(page.getByText('Swap Account')).toHaveCount(0);

  await press('Add Account');
  await expect(page.getByRole('alertdialog')).toContainText('Account Linking');
  await press('Yes');
  await page.getByPlaceholder('User Code').fill('newchild');
  await page.getByPlaceholder('School Code').fill('maple');
  await page.getByPlaceholder('The password of this account').fill(password);
  await press(/^Add$/);
  await expect(page.getByText('Swap Account')).toBeVisible();
  await press(/吳凱晴/);
  await expect(page.getByText('吳凱晴', { exact: true })).toBeVisible();
  await expect(page.getByText('李思朗', { exact: true })).toHaveCount(0);
});

test('an address that is verified after Back is announced and shown all the same', async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  await openHome({ member: 'newchild' });
  const { open, press } = accountsScreen(page, letTimePass);
  await open();
  await press('Add Account');
  await press('Register Now');
  await page.getByRole('textbox').fill('ng@home.example');
  await press('Get Verification Code');
  await page.getByRole('textbox').fill(mailbox(school.world)[0]!.code);
  const release = school.hold('/api/app/user/verify_mail');
  await press('Verify Now');
  await press('Back');
  release();
  await expect(page.getByRole('alertdialog')).toContainText('Verification Success');
  await press('I Got It');
  await expect(page.getByText('ng@home.example')).toBeVisible();

  await press('Back');
  school.goWrong('/api/app/user/all_member_list', 'no answer');
  await open();
  await press('Add Account');
  await expect(page.getByRole('alertdialog')).toContainText('Account Linking');
});

test('without a registered address it comes first', async ({ page, school, openHome, letTimePass }) => {
  await openHome({ member: 'newchild' });
  const { open, press } = accountsScreen(page, letTimePass);
  await open();
  await expect(page.getByText('No registered email')).toBeVisible();
  await press('Add Account');
  await expect(page.getByRole('alertdialog')).toContainText('not yet bound by email');
  await press('Maybe Later');
  await press('CHANGE PASSWORD');
  await press('Register Now');

  await page.getByRole('textbox').fill('ng@home.example');
  await press('Get Verification Code');
  await page.getByRole('textbox').fill(mailbox(school.world)[0]!.code);
  await press('Verify Now');
  await press('I Got It');
  await expect(page.getByText('ng@home.example')).toBeVisible();

  await press('CHANGE PASSWORD');
  await expect(page.getByRole('alertdialog')).toContainText('log in again');
  await press('Yes');
  await expect(page.getByRole('banner').getByRole('heading', { name: 'Change Password' })).toBeVisible();
});
