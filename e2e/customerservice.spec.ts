import type { Page } from '@playwright/test';
import { regionCodes } from '../settings/types';
import { build, version } from '../settings/version';
import { languageCodes } from '../src/lib/languages';
import type { PhoneSetup } from '../src/platform/browserSetup';
import { currentScreen, expect, test } from './support';
import { acknowledge, alert, lastButton as button } from './support/locators';

const contactFile = '/json/contactUs.json';
const params = (supportType: string) => ({ fullscreen: false, appName: 'ZURERAZIRAD', supportType });

const links = (page: Page) => page.evaluate(() => window.phone.openedLinks);
const setPhone = (page: Page, change: Partial<PhoneSetup>) =>
  page.evaluate((values) => void Object.assign(window.phone, values), change as object);

async function lastMail(page: Page) {
  const { pathname: to, searchParams } = new URL((await links(page)).at(-1)!);
  return { to, subject: searchParams.get('subject'), body: searchParams.get('body') };
}

/** Opens a chooser and confirms the entry at this position of the wheel, where the placeholder is 0. */
async function choose(page: Page, chooser: string | RegExp, position: number) {
  await button(page, chooser).click();
  const entry = page.getByRole('radiogroup').last().getByRole('radio').nth(position);
  await entry.click();
  await expect(entry).toBeChecked();
  await button(page, /^(Done|完成)$/).click();
}

async function fill(page: Page, ...texts: string[]) {
  for (const [index, text] of texts.entries()) await page.getByRole('textbox').nth(index).fill(text);
}

const blocks = (...pairs: string[][]) => pairs.map(([label, value]) => `${label}\n-${value}\n\n`).join('');

test('the hotline with a late, a good and a broken contact file', async ({ page, school, openScreen, mergeRoot }) => {
  const call = async () => {
    await button(page, 'Call our Customer Service').click();
    return (await links(page)).at(-1);
  };
  const release = school.hold(contactFile);
  await openScreen('Support', params('postlogin'));
  await expect(page.getByText('Time of Service: Monday to Friday from 9:00am to 6:00pm')).toBeVisible();
  expect(await call()).toBe('tel:+852 0000 0000');
  release();
  await expect.poll(call).toBe('tel:+852 0000 1111');
  await mergeRoot({ region: 'tw' });
  await expect(page.getByText('from 9:00am to 5:30pm')).toBeVisible();
  expect(await call()).toBe('tel:+886 0 0000 0000');
  await mergeRoot({ region: 'hkcn' });
  expect(await call()).toBe('tel:+852 0000 0000');

  await mergeRoot({ region: 'hk' });
  await button(page, 'Back').click();
  await page.route(`**${contactFile}`, (route) => route.fulfill({ json: { hk: { hotline: '+1 object' } } }));
  await openScreen('Support', params('postlogin'));
  expect(await call()).toBe('tel:+852 0000 0000');
  await setPhone(page, { dialler: false });
  await call();
  await expect(alert(page)).toHaveCount(0);
});

test('a parent writes from the sign-in screen, on iOS without a dialler or a mail account', async ({
  page,
  openApp,
  throughStartUp,
  letTimePass,
}) => {
  await openApp({ os: 'ios', language: 'english', region: 'mo', phone: { dialler: false, mailOutcome: null } });
  await throughStartUp();
  await page.getByText('Support', { exact: true }).click();
  await button(page, 'Call our Customer Service').click();
  await expect(alert(page)).toContainText('Please call (+853 0000 0000) from another phone.');
  await button(page, 'I Got It').click();
  await button(page, 'Email to our Customer Service').click();

  await page.getByPlaceholder("Child's Name*").fill('Lok Yi');
  await page.getByPlaceholder('School Name*').fill('Maple Lane');
  await choose(page, 'Select Issue Category', 2);
  await choose(page, 'Select Sub-Category', 1);
  await choose(page, 'System Login', 2);
  await expect(button(page, 'Forgot Login ID')).toBeVisible();
  await choose(page, 'System Login', 3);
  // The entry before it is shortened to the same text.
  await choose(page, 'Select Sub-Category', 5);
  await page.getByPlaceholder('(Optional)').fill('Twice\n100% sure & stuck');
  await expect(button(page, 'Next Step')).toBeDisabled();
  await page.getByPlaceholder('My Contact Number*').fill('66001234');

  await button(page, 'Next Step').click();
  await expect(alert(page)).toContainText('use other email apps to contact us at support.hk@school.example.');
  await button(page, 'I Got It').click();
  await letTimePass(500);
  await setPhone(page, { mailOutcome: 'cancelled' });
  await button(page, 'Re-send').click();
  await button(page, 'I Got It').click();
  await button(page, 'Back').click();
  await acknowledge(page, 'Do you confirm to quit?', 'No');
  await setPhone(page, { mailOutcome: 'sent' });
  await button(page, 'Re-send').click();
  expect(await lastMail(page)).toEqual({
    to: 'support.hk@school.example',
    subject: '"TAMSA FAMILY APP" PRE-LOGIN SUPPORT IS REQUIRED (TF_PRE_3_5_R)',
    body: blocks(
      ['Country/Region:', 'Macau(SAR)'],
      ["Child's Name:", 'Lok Yi'],
      ['School Name:', 'Maple Lane'],
      ['Contact Number:', '66001234'],
      ['Main Category:', 'Password Reset'],
      ['Secondary Category:', 'Cannot login with new TAMSA FAMILY password'],
      ['Additional Comments/Remarks:', 'Twice\n100% sure & stuck'],
      ['Device Model:', 'APPLE BROWSER'],
      ['System Version:', 'IOS 17.4'],
      ['App Version:', `${version}(${build.ios})`],
    ),
  });
  await expect(alert(page)).toContainText('The email is sent successfully.');
  await button(page, 'I Got It').click();
  expect(await currentScreen(page)).toBe('Support');
});

test('a teacher writes from the drawer, on an Android tablet', async ({ page, openHome, letTimePass, instantly }) => {
  await openHome({ phone: { tablet: true, pushToken: 'push-token', mailOutcome: 'unknown' } });
  const member = await page.evaluate(() => window.rootComponent.state.asyncStorage);
  await button(page, 'Menu').click();
  await button(page, 'CUSTOMER SUPPORT').click();
  await button(page, 'Email to our Customer Service').click();
  await fill(page, 'A child', 'Maple Lane');
  await button(page, 'Back').click();
  await acknowledge(page, 'Do you confirm to quit?', 'No');
  await page.getByRole('radio', { name: 'Teacher' }).click();
  await expect(page.getByPlaceholder("Teacher's Name*")).toHaveValue('');
  await fill(page, 'Ms Wong');
  await choose(page, 'Select Issue Category', 7);
  await expect(page.getByPlaceholder('Please enter additional comments/remarks.*')).toBeVisible();
  await expect(button(page, 'Next Step')).toBeDisabled();
  await choose(page, 'Other Issues/Comments', 1);

  await instantly(() => button(page, 'Next Step').dblclick());
  await letTimePass(1000);
  expect(await links(page)).toHaveLength(1);
  expect(await lastMail(page)).toEqual({
    to: 'support.hk@school.example',
    subject: '"TAMSA FAMILY APP" POST-LOGIN SUPPORT IS REQUIRED (TF_POS_1)',
    body: blocks(
      ['Country/Region:', 'Hong Kong(SAR)'],
      ["Teacher's Name:", 'Ms Wong'],
      ['School Name:', 'Maple Lane'],
      ['Contact Number:', ''],
      ['Main Category:', 'Push Message Issue'],
      ['Current Account ID:', `${member.id}(${member.account_id})`],
      ['Current Login Passport:', member.acc_passport],
      ['Device Model:', 'GOOGLE BROWSER(TABLET)'],
      ['System Version:', 'ANDROID 14'],
      ['Message ID:', 'push-token'],
      ['Message Setting:', 'On'],
      ['App Version:', `${version}(BUILD ${build.android})`],
    ),
  });
  await expect(alert(page)).toHaveCount(0);

  await expect(button(page, 'Done')).toBeVisible();
  await fill(page, 'Mrs Wong');
  await expect(button(page, 'Done')).toHaveCount(0);
  await setPhone(page, { mailOutcome: 'error' });
  await button(page, 'Next Step').click();
  await expect(alert(page)).toContainText(/The mailer function .* under the Android System/);
  await button(page, 'I Got It').click();
  await letTimePass(500);
  await button(page, 'Done').click();
  expect(await currentScreen(page)).toBe('Support');
});

test('the form can be sent in every region and language', async ({ page, openScreen, mergeRoot, letTimePass }) => {
  await openScreen('SupportForm', params('prelogin'));
  await setPhone(page, { mailOutcome: 'unknown' });
  await fill(page, 'Lok Yi', 'Maple Lane', '1');
  await choose(page, 'Select Issue Category', 1);
  const subjects = {
    zh: '本人需要TAMSA FAMILY APP登入前支援服務(TF_PRE_1)',
    cn: '本人需要TAMSA FAMILY APP登入前支援服务(TF_PRE_1)',
    english: '"TAMSA FAMILY APP" PRE-LOGIN SUPPORT IS REQUIRED (TF_PRE_1)',
  };
  for (const region of regionCodes) {
    for (const language of languageCodes) {
      await mergeRoot({ region, language });
      await button(page, /^(Next Step|Re-send|下一步|重新發送|重新发送)$/).click();
      await letTimePass(500);
      const desk = ['hkcn', 'mo'].includes(region) ? 'hk' : region;
      expect(await lastMail(page)).toMatchObject({ to: `support.${desk}@school.example`, subject: subjects[language] });
    }
  }
  await mergeRoot({ language: 'cn' });
  await setPhone(page, { mailOutcome: 'saved' });
  await button(page, '重新发送').click();
  await expect(alert(page)).toContainText('讯息');
});

test('the support overlay on Android: both mails, the hotline, the trouble-shooting page', async ({
  page,
  openHome,
  mergeRoot,
  pressBack,
}) => {
  await openHome({ phone: { pushToken: 'push-token', mailOutcome: 'unknown' } });
  const member = await page.evaluate(() => window.rootComponent.state.asyncStorage);
  await mergeRoot({ showSupportDialog: true });
  await button(page, 'Dialing Hotline').click();
  expect(await links(page)).toEqual(['tel:+85200000000']);
  await button(page, 'Other Operation Problems').click();
  expect(await lastMail(page)).toEqual({
    to: 'support@school.example',
    subject: `TAMSA FAMILY APP v.${version} (Build ${build.android}): Operation Problem`,
    body: `Please describe the problem here:\n\n
Region: HK
School: ${member.school.name_english}
Account Type: STUDENT
Grade: ${member.grade.name_english}
Class: ${member.class.name_english}
Account ID: ${member.account_id}
User ID: ${member.id}
User Name: ${member.name_english}
Message Token: push-token
Notifications: On
System: ANDROID 14
Device Brand: google
Device Model: Browser
Device Type: Phone`,
  });

  await button(page, 'Cannot Receive Notification').click();
  await expect(button(page, 'Dialing Hotline')).toHaveCount(0);
  await button(page, 'Report to TAMSA').click();
  expect((await lastMail(page)).subject).toContain('Cannot Receive Notification');
  await expect(alert(page)).toHaveCount(0);
  await button(page, 'Trouble Shooting').click();
  await expect(page.getByRole('dialog')).toContainText('add TAMSA FAMILY APP to "Never sleeping apps"');
  await button(page, 'Close').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await mergeRoot({ showSupportDialog: true });
  await expect(button(page, 'Dialing Hotline')).toBeVisible();
  await pressBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the support overlay on iOS, with nobody signed in', async ({ page, openApp, throughStartUp, mergeRoot }) => {
  await openApp({ os: 'ios', language: 'zh', region: 'hk', phone: { mailOutcome: 'saved', notifications: 'blocked' } });
  await throughStartUp();
  await mergeRoot({ showSupportDialog: true });
  await button(page, '未能收到推送訊息').click();
  expect((await lastMail(page)).body).toMatch(/學校：N\/A\n[^]*接收訊息設定：關閉\n/);
  await expect(alert(page)).toContainText('電郵草稿已保存。');
  await button(page, '我知道了').click();
  await button(page, '致電客服熱線').click();
  expect((await links(page)).at(-1)).toBe('tel:+85200000000');
  await setPhone(page, { mailOutcome: null });
  await button(page, '其他應用操作問題').click();
  await expect(alert(page)).toContainText('iOS系統是否已設定預設電郵帳號');
  await button(page, '我知道了').click();
  await button(page, '關閉').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
