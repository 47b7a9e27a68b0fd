import { familyPhoto } from '../school/world/notices/samples/activities';
import { schoolBus, winterUniform } from '../school/world/notices/samples/fees';
import type { NoticeSeed } from '../school/world/notices/seed';
import { storagePath } from '../school/sites/storage';
import { requestsTo } from './support';
import { answer, button, expect, question, test } from './support/notice';

const fetchPath = '/api/app/school/notice/get_info_by_user';
const notice = { noticeId: '4001', laEnabled: 'NO' };
const withPhotos = [{ question: 'Your family photos', answers: ['Photo'], files: ['kite.jpg'] }];

for (const [part, seed, only] of [
  ['its own fields', winterUniform, /^data(\.\w+)?$/],
  ['its files and its fee', { ...schoolBus, attachments: ['a.pdf', 'b.pdf'] }, /^data\.(attach|transaction)\w*\./],
  ['a question', winterUniform, /^data\.item\.\d+(\.\w+|\.property\.\w+)?$/],
  ['a product', winterUniform, /\.answer\./],
  ['uploaded files', { ...familyPhoto, state: 'signed', reply: withPhotos }, /\.file_list/],
] satisfies [string, NoticeSeed, RegExp][]) {
  test.describe(part, () => {
    test.use({ situation: { who: 'lokyi', notices: [seed] } });
    test('a notice survives odd values', async ({ openHome, openScreen, trySpoiltResponses }) => {
      await openHome();
      await trySpoiltResponses(fetchPath, () => openScreen('NewNoticeContent', notice), { only });
    });
  });
}

test.describe('a notice that does not say whether it wants the password', () => {
  test.use({ situation: 'unread text notice' });

  test('is not signed, says so, and leaves no overlay', async ({ page, school, openScreen }) => {
    school.goWrong(fetchPath, { spoil: { at: ['data', 'check_password'], value: null } });
    await openScreen('NewNoticeContent', notice);
    await button(page, 'Sign').click();
    await expect(page.getByRole('alertdialog')).toContainText('Error occurred while signing notice.');
    await expect(page.getByTestId('busy')).toHaveCount(0);
    expect(requestsTo(school, '/set_read_log')).toEqual([]);
  });
});

test.describe('attachments', () => {
  test.use({ situation: 'notice with attachments' });

  test('are listed though their names are not; a notice without data is a failure', async ({
    page,
    school,
    openScreen,
  }) => {
    school.goWrong(fetchPath, { spoil: { at: ['data', 'attach_file_name_list'], value: '' } }, 1);
    await openScreen('NewNoticeContent', notice);
    await expect(button(page, 'timetable.pdf')).toBeVisible();
    await openScreen('MainScreen');
    school.goWrong(fetchPath, { result: 1, data: [] });
    await openScreen('NewNoticeContent', notice);
    await expect(page.getByText('The page could not be loaded.')).toBeVisible();
  });
});

test.describe('an upload', () => {
  test.use({ situation: 'notice with files' });

  test('whose grant or storage responds without data fails, and what was typed stays', async ({
    page,
    school,
    openNotice,
  }) => {
    const addPhoto = async () => {
      const chooser = page.waitForEvent('filechooser');
      await button(page, '2.Photo Library').click();
      await (await chooser).setFiles('school/sites/shelf/kite.jpg');
    };
    await openNotice();
    await answer(page, 1, 'Photo').click();
    await addPhoto();
    const text = question(page, 2).getByRole('textbox');
    await text.fill('All of us');
    await text.blur();
    for (const path of ['/api/app/school/notice/getSignUrl', storagePath]) {
      for (const data of [undefined, null, 7, []]) {
        school.goWrong(path, { result: 1, data }, 1);
        await button(page, 'Take/Choose Photo').click();
        await addPhoto();
        await expect(page.getByRole('alertdialog')).toContainText('Upload failed, please re-upload.');
        await button(page, 'I Got It').click();
      }
    }
    await expect(text).toHaveValue('All of us');
    await expect(question(page, 1).getByRole('button', { name: /^\d+\./ })).toHaveCount(1);
  });
});
