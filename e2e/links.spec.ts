import type { Page } from '@playwright/test';
import { same } from '../school/world/words';
import { currentScreen, expect, test } from './support';
import { fillPersonalLeave, remark } from './support/leave';
import { acknowledge } from './support/locators';
import { answer } from './support/notice';

const open = (url: string) => window.phone.openLink(url);

test('a sibling app hands a login over: "No" changes nothing, "Yes" signs its member in', async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  const account = school.world.accounts.find(({ login }) => login === 'szelong');
  const token = encodeURIComponent(school.world.tokens.platform.issue({ account }, 'ios_sibling'));
  const who = `name=${encodeURIComponent('李思朗')}&userId=2103`;
  const link = `zurerazirad://callfromtamsakids?token=${token}&deviceId=ios_sibling&region=my&lang=cn&${who}`;
  await openHome();

  await page.evaluate(open, link);
  await letTimePass(1500);
  await expect(page.getByRole('alertdialog')).toContainText('Do you use the "李思朗" account identity?');
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await letTimePass(1000);
  expect(school.received.filter(({ path }) => path === '/api/app/user/logout')).toEqual([]);

  await page.evaluate(open, link);
  await letTimePass(1500);
  await page.getByRole('button', { name: 'Yes', exact: true }).click();
  await letTimePass(5000);
  const lists = school.received.filter(({ path }) => path === '/api/app/user/all_member_list');
  expect(lists.at(-1)).toMatchObject({ host: 'family/my', member: 'szelong' });

  await page.evaluate(open, link);
  await letTimePass(1500);
  await expect(page.getByRole('alertdialog')).toContainText('帐号已同步。');
});

test('a login that is handed over asks before it closes a half-written leave', async ({
  page,
  school,
  openHome,
  openScreen,
  letTimePass,
}) => {
  const link = 'zurerazirad://callfromtamsakids?token=any&deviceId=ios_sibling&region=hk&lang=cn&name=Long&userId=2103';
  await openHome();
  await openScreen('AttendanceApplyLeave', { displayForm: true });
  await fillPersonalLeave(page);
  await page.evaluate(open, link);
  await letTimePass(1500);
  await page.getByRole('button', { name: 'Yes', exact: true }).click();
  await acknowledge(page, /to quit/, 'No');
  await letTimePass(3000);
  await expect(remark(page)).toHaveValue('A wedding');
  expect(school.received.filter(({ path }) => path === '/api/app/user/get_kid_token')).toEqual([]);
});

test('a login that cannot be used signs nobody out', async ({ page, school, openHome, letTimePass }) => {
  const link = (token: string) =>
    `zurerazirad://callfromtamsakids?token=${token}&deviceId=ios_sibling&region=my&lang=cn&name=Long&userId=2103`;
  const dialog = page.getByRole('alertdialog');
  await openHome();
  await page.evaluate(open, link(''));
  await letTimePass(1500);
  await expect(dialog).toHaveCount(0);

  await page.evaluate(open, link('spent'));
  await letTimePass(1500);
  await page.getByRole('button', { name: 'Yes', exact: true }).click();
  await letTimePass(5000);
  await expect(dialog).toContainText('Fail to switch user');
  expect(school.received.find(({ path }) => path === '/api/app/user/get_kid_token')?.host).toBe('family/my');
  expect(school.received.filter(({ path }) => path === '/api/app/user/logout')).toEqual([]);
  expect(await currentScreen(page)).toBe('MainScreen');
});

test('the sibling app gets the login that it asks for only after "Yes"', async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  await openHome({ phone: { schemes: ['tamsaplumo'] } });
  for (const button of ['No', 'Yes']) {
    await page.evaluate(open, 'tamsaapp://requestfromtamsaplumo?request=token');
    await letTimePass(5500);
    await expect(page.getByRole('alertdialog')).toContainText('"陳樂怡(lokyi)"');
    await page.getByRole('button', { name: button, exact: true }).click();
    await letTimePass(200);
  }

  const [refusal, login] = await page.evaluate(() => window.phone.openedLinks);
  expect(refusal).toBe('tamsaplumo://replyfromtamsafamily?token=none');
  expect(login).toMatch(
    /^tamsaplumo:\/\/callfromtamsafamily\?token=[^&]+&deviceId=android_\w+&region=hk&lang=english&name=%E9%99%B3%E6%A8%82%E6%80%A1\(lokyi\)&userId=2101$/,
  );
  expect(school.world.tokens.family.find(/token=([^&]+)/.exec(login ?? '')?.[1] ?? '')?.holder.account.login).toBe(
    'lokyi',
  );
});

test('a link that starts the app waits for a slow connection', async ({
  page,
  school,
  openApp,
  throughStartUp,
  letTimePass,
}) => {
  const release = school.hold('/api/app/user/all_member_list');
  const launchLink = 'zurerazirad://notice?region=hk&notice_id=4001&user_id=2101&title=Farm&body=Sign';
  await openApp({ member: 'lokyi', language: 'english', phone: { launchLink } });
  await letTimePass(12_000);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(page.getByTestId('busy'), "over the edition's icon").toHaveCount(0);

  release();
  await throughStartUp();
  await page.getByRole('button', { name: 'Open Notice' }).click();
  await letTimePass(2500);
  await expect(page.getByText('Notice Content').first()).toBeVisible();
});

test('a notice that arrives during a sign-in waits for the home screen, and does without the list of accounts', async ({
  page,
  school,
  openHome,
  signIn,
  letTimePass,
}) => {
  const memberList = '/api/app/user/all_member_list';
  await openHome();
  await page.evaluate(() => window.rootComponent._globalLogout());
  await letTimePass(1000);
  const release = school.hold(memberList, 1);
  await signIn('szelong');
  release();
  await letTimePass(300);
  school.goWrong(memberList, 'no answer');
  await page.evaluate(() =>
    window.phone.push({ title: 'Farm', body: 'Sign', data: { notice_id: '4001', user_id: '2103' } }),
  );
  await letTimePass(200);
  expect(await currentScreen(page)).toBe('Login');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await letTimePass(3000);
  expect(await currentScreen(page)).toBe('MainScreen');
  await expect(page.getByRole('alertdialog')).toContainText('Farm');
});

test("a notice that arrives while a sign-in registers the person's accounts waits too", async ({
  page,
  school,
  openHome,
  signIn,
  letTimePass,
}) => {
  await openHome();
  await page.evaluate(() => window.rootComponent._globalLogout());
  await letTimePass(1000);
  const release = school.hold('/api/app/user/changeUser', 1);
  await signIn('lokyi');
  await page.getByTestId('busy').click();
  await page.evaluate(() =>
    window.phone.push({ title: 'Farm', body: 'Sign', data: { notice_id: '4001', user_id: '2101' } }),
  );
  await letTimePass(500);
  release();
  await letTimePass(3000);
  await expect(page.getByRole('alertdialog')).toContainText('Farm');
});

test("the brother's notice asks for the list of accounts again when that could not be had", async ({
  page,
  school,
  openHome,
  letTimePass,
}) => {
  school.goWrong('/api/app/user/all_member_list', 'no answer', 2);
  await openHome();
  await page.evaluate(open, 'zurerazirad://notice?region=hk&notice_id=4001&user_id=2102');
  await letTimePass(1500);
  await expect(page.getByRole('alertdialog')).toContainText('The notice is sent to 陳樂謙.');
});

test.describe('a notice link, and a switch to the brother in between', () => {
  const link = (member: string, words = '') =>
    `zurerazirad://notice?region=hk&notice_id=4001&user_id=${member}${words}`;

  test('a prompt that outlives its member asks to switch back', async ({ page, openHome, letTimePass }) => {
    await openHome();
    await page.evaluate(open, link('2101', '&title=Farm&body=Sign'));
    await page.evaluate(open, link('2102'));
    await letTimePass(1500);
    await page.getByRole('button', { name: 'Yes', exact: true }).click();
    await letTimePass(3000);
    await page.getByRole('button', { name: 'Open Notice' }).click();
    await expect(page.getByRole('alertdialog')).toContainText('The notice is sent to 陳樂怡.');
  });

  test("the sister's notice doesn't open in his name", async ({ page, openHome, letTimePass }) => {
    await openHome();
    await page.evaluate(open, link('2101'));
    await letTimePass(2500);
    await page.evaluate(() => {
      const brother = window.rootComponent.state.asyncMemberStorage.find(({ passport }) => passport === 'lokhim')!;
      window.rootComponent._globalSwapAccount(brother.display_id);
    });
    await letTimePass(3000);
    expect(await currentScreen(page)).toBe('MainScreen');
  });
});

test.describe('a notice that is being answered', () => {
  const answers = [{ title: same('Yes') }, { title: same('No') }];
  const questions = [{ title: same('Will you come?'), required: true, answers }];
  test.use({ situation: { who: 'lokyi', notices: [{ title: same('Outing'), questions }] } });

  const notice = { noticeId: '4001', laEnabled: 'NO' } as const;
  const remind = (page: Page, words: { title?: string; body?: string }) =>
    page.evaluate((sent) => window.phone.push({ ...sent, data: { notice_id: '4001', user_id: '2101' } }), words);

  test('stays open when a reminder leads there, and is brought up to date', async ({
    page,
    school,
    openHome,
    openScreen,
    letTimePass,
  }) => {
    await openHome();
    await openScreen('NewNoticeContent', notice);
    await answer(page, 1, 'Yes').click();
    for (const [title, words] of [
      ['Outing, corrected', { title: 'Outing', body: 'Please sign' }],
      ['Outing, corrected again', {}],
    ] as const) {
      school.world.notices[0]!.title = same(title);
      await remind(page, words);
      await letTimePass(500);
      if ('body' in words) await acknowledge(page, words.body, 'Open Notice');
      await letTimePass(3000);
      await expect(page.getByRole('alertdialog')).toHaveCount(0);
      await expect(page.getByText(title, { exact: true })).toBeVisible();
      await expect(answer(page, 1, 'Yes')).toBeChecked();
    }
  });

  test('takes the place of its preview', async ({ page, openHome, openScreen, letTimePass }) => {
    await openHome();
    await openScreen('NewNoticeContent', { ...notice, type: 'view' });
    await expect(page.getByText('Notice Preview')).toBeVisible();
    await remind(page, {});
    await letTimePass(3000);
    await expect(page.getByText('Notice Content')).toBeVisible();
    await expect(page.getByText('Notice Preview')).toHaveCount(0);
  });
});
