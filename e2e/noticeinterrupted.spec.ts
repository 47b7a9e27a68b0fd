import { concert } from '../school/world/notices/samples/activities';
import { fluVaccination, lunchMenu } from '../school/world/notices/samples/health';
import { currentScreen, requestsTo } from './support';
import { alert, busy } from './support/locators';
import { answer, button, expect, question, test as base } from './support/notice';

const fetchPath = '/api/app/school/notice/get_info_by_user';
const signPath = '/api/app/school/notice/set_read_log';
const [sister, brother] = ['2101', '2102'];

const test = base.extend<{
  /** A link to a notice arrives, and its prompt shows. */
  receiveLink(notice: string, member: string): Promise<void>;
  /** Goes back from an unsigned notice, past the reminder. */
  exitUnsigned(): Promise<void>;
}>({
  receiveLink: async ({ page, letTimePass }, provide) =>
    provide(async (notice, member) => {
      const link = `zurerazirad://notice?region=hk&notice_id=${notice}&user_id=${member}&title=New&body=Notice`;
      await page.evaluate((url) => window.phone.openLink(url), link);
      await letTimePass(1500);
    }),
  exitUnsigned: async ({ page, pressBack, letTimePass, instantly }, provide) =>
    provide(async () => {
      await pressBack();
      await letTimePass(100);
      await instantly(() => button(page, 'Later').click());
    }),
});

test.describe('a notice with a password', () => {
  test.use({ situation: 'notice with a password' });

  test('the prompt closes when a link switches to the brother, and nothing is signed in his name', async ({
    page,
    school,
    openNotice,
    receiveLink,
    letTimePass,
  }) => {
    await openNotice();
    await button(page, 'Sign').click();
    await page.locator('input[type=password]').fill('sun&moon');
    const confirm = await button(page, 'Confirm').elementHandle();
    await receiveLink('4001', brother);
    await button(page, 'Yes').click();
    // "Confirm" is pressed again and again, from the moment of the switch until long after it.
    for (let step = 0; step < 40; step += 1) {
      if (await page.evaluate((id) => String(window.rootComponent.state.asyncStorage.id) === id, brother)) {
        await confirm!.evaluate((element: HTMLElement) => element.click());
      }
      await letTimePass(200);
    }
    expect(requestsTo(school, fetchPath).map(({ member }) => member)).toEqual(['lokyi', 'lokhim']);
    expect(requestsTo(school, signPath)).toEqual([]);
    await expect(page.locator('input[type=password]')).toHaveCount(0);
    await expect(busy(page)).toHaveCount(0);
  });
});

test.describe('a fee notice whose signature is confirmed late', () => {
  test.use({ situation: { who: 'lokyi', notices: [{ ...lunchMenu, fee: 'unpaid' }] } });

  test('is neither fetched nor announced once the brother is signed in', async ({
    page,
    school,
    openNotice,
    receiveLink,
    letTimePass,
  }) => {
    await openNotice();
    const release = school.hold(signPath);
    await button(page, 'Sign').click();
    await receiveLink('4001', brother);
    await button(page, 'Yes').click();
    await letTimePass(8000);
    release();
    await letTimePass(3000);
    expect(requestsTo(school, signPath).map(({ member }) => member)).toEqual(['lokyi']);
    expect(requestsTo(school, fetchPath).map(({ member }) => member)).toEqual(['lokyi', 'lokhim']);
    await expect(alert(page)).toHaveCount(0);
    await expect(button(page, 'Sign')).toBeEnabled();
  });

  test('is announced over the list, which no payment page replaces', async ({
    page,
    school,
    openNotice,
    pressBack,
    instantly,
    letTimePass,
  }) => {
    await openNotice();
    const release = school.hold(fetchPath);
    await button(page, 'Sign').click();
    await letTimePass(1500);
    await instantly(pressBack);
    // The page is still sliding out.
    release();
    await letTimePass(3000);
    await expect(alert(page)).toContainText('Signing notice successful.');
    await expect(busy(page)).toHaveCount(0);
    await button(page, 'I Got It').click();
    expect(await currentScreen(page)).toBe('NewNoticeList');
  });
});

test.describe('a page that closes under what it has opened', () => {
  test.use({ situation: 'notice with files' });

  test('takes its sheet and its overlay along; a failed upload is still reported', async ({
    page,
    school,
    openNotice,
    openScreen,
    exitUnsigned,
    letTimePass,
  }) => {
    await openNotice();
    await answer(page, 1, 'Photo').click();
    await openScreen('NewNoticeList');
    await expect(button(page, '1.Take Photo')).toHaveCount(0);

    const grantPath = '/api/app/school/notice/getSignUrl';
    const release = school.hold(grantPath);
    school.goWrong(grantPath, { result: 110 });
    await openScreen('NewNoticeContent', { noticeId: '4001', laEnabled: 'NO' });
    await answer(page, 1, 'Photo').click();
    const chooser = page.waitForEvent('filechooser');
    await button(page, '2.Photo Library').click();
    await (await chooser).setFiles('school/sites/shelf/kite.jpg');
    await expect(busy(page)).toBeVisible();
    await exitUnsigned();
    await letTimePass(1000);
    await expect(busy(page)).toHaveCount(0);
    await expect(question(page, 1)).toHaveCount(0);
    release();
    await expect(alert(page)).toContainText('cannot exceed 5MB');
  });
});

test.describe('two notices opened in quick succession', () => {
  test.use({ situation: { who: 'lokyi', notices: [lunchMenu, fluVaccination] } });

  test('end with the second one under its own bookmark', async ({ page, school, openScreen }) => {
    await openScreen('NewNoticeContent', { noticeId: '4001', laEnabled: 'NO' });
    await openScreen('NewNoticeContent', { noticeId: '4002', laEnabled: 'NO' });
    await expect(button(page, school.world.notices[1]!.title.english)).toBeVisible();
    await expect(button(page, school.world.notices[0]!.title.english)).toHaveCount(0);
    await button(page, 'Bookmark').click();
    expect(await page.evaluate(() => window.rootComponent.state.noticeBookmarkArr)).toEqual([`4002@${sister}`]);
  });
});

test.describe('a document that is slow or missing', () => {
  test.use({ situation: { who: 'lokyi', notices: [{ ...concert, attachments: ['packing list.docx'] }] } });
  const documentPath = '/shelf/packing%20list.docx';

  test('iOS: once the notice has closed, no overlay stays and nothing opens', async ({
    page,
    school,
    openNotice,
    exitUnsigned,
    letTimePass,
  }) => {
    await openNotice({ os: 'ios' });
    const release = school.hold(documentPath);
    await button(page, 'packing list.docx').click();
    await expect(busy(page)).toBeVisible();
    await exitUnsigned();
    await letTimePass(1000);
    await expect(busy(page)).toHaveCount(0);
    release();
    await expect.poll(() => page.evaluate(() => Object.keys(window.phone.files).join())).toContain('Document.docx');
    await letTimePass(1000);
    expect(await page.evaluate(() => window.phone.openedDocuments)).toEqual([]);
  });

  test('Android: after one failed download the remote url opens, without a message', async ({
    page,
    school,
    openNotice,
  }) => {
    let downloads = 0;
    await page.route(`**${documentPath}`, (route) => route.fulfill({ status: 404, body: String(++downloads) }));
    await openNotice();
    await button(page, 'packing list.docx').click();
    await expect.poll(() => page.evaluate(() => window.phone.openedLinks)).toEqual([school.address + documentPath]);
    expect(downloads).toBe(1);
    await expect(page.getByText('could not be opened')).toHaveCount(0);
  });
});
