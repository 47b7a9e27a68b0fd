import { password } from '../school/world/accounts';
import { expect, test } from './support';

test('another child joins the family, unless its account was used before', async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  const press = async (name: string) => {
    await page.getByRole('button', { name, exact: true }).last().click();
    await letTimePass(1000);
  };
  await openHome({ member: 'szelong' });
  await press('Menu');
  await page.getByText('ACCOUNTS MANAGEMENT').click();
  await letTimePass(1500);
  await page.getByText('Add Account').click();
  await letTimePass(500);
  await press('Yes');

  const type = async (userCode: string, typed = password) => {
    await page.getByPlaceholder('User Code').fill(userCode);
    await page.getByPlaceholder('School Code').fill('maple');
    await page.getByPlaceholder('The password of this account').fill(typed);
  };
  const add = page.getByRole('button', { name: 'Add', exact: true });
  // A whole login that is pasted into the first field fills both.
  await page.getByPlaceholder('The password of this account').fill(password);
  await page.getByPlaceholder('User Code').fill('newchild@maple@odbay');
  await expect(add).toBeDisabled();
  await page.getByPlaceholder('School Code').fill('');
  await page.getByPlaceholder('User Code').fill('newchild@maple');
  await expect(page.getByPlaceholder('User Code')).toHaveValue('newchild');
  await expect(page.getByPlaceholder('School Code')).toHaveValue('maple');
  await expect(add).toBeEnabled();

  // With a school code there, a second one is refused.
  await page.getByPlaceholder('User Code').fill('newchild@odbay');
  await expect(page.getByPlaceholder('User Code')).toHaveValue('newchild');
  await expect(page.getByPlaceholder('School Code')).toHaveValue('odbay');
  await expect(add).toBeDisabled();

  for (const [userCode, typed, message] of [
    ['lokyi', password, 'But this account was already binded by another email address.'],
    ['szelong', password, 'This account was already binded by your existing email address.'],
    ['newchild', 'moon', 'There is account or password error, or other account problems.'],
    ['noaccess', password, 'This account does not own the Intranet App permission.'],
  ] as const) {
    await type(userCode, typed);
    await press('Add');
    await expect(page.getByRole('alertdialog')).toContainText(message);
    await press('I Got It');
    await expect(page.getByPlaceholder('User Code')).toHaveValue(userCode);
  }

  const before = school.received.length;
  await type('newchild');
  await press('Add');
  await letTimePass(1500);
  await expect(page.getByPlaceholder('User Code')).toHaveCount(0);
  const sent = school.received.slice(before).map(({ path, fields, member }) => {
    const device = fields.find(([name]) => name === 'device_id')?.[1];
    return [path.replace('/api/app/user/', ''), member, device && (device.endsWith('_dummy') ? 'trial' : 'phone')];
  });
  expect(sent).toEqual([
    ['login', undefined, 'trial'],
    ['logout', 'newchild', undefined],
    ['add_member', 'szelong', undefined],
    ['all_member_list', 'szelong', undefined],
    ['all_member_list', 'szelong', undefined],
    ['changeUser', 'szelong', 'phone'],
    ['changeUser', 'newchild', 'phone'],
  ]);
});
