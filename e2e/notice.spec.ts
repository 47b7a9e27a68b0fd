import type { Locator, Page } from '@playwright/test';
import type { School } from '../school/server';
import { answer, button, expect, question, test } from './support/notice';

const noticePath = '/api/app/school/notice/get_info_by_user';
const signPath = '/api/app/school/notice/set_reply_and_vote';
const readPath = '/api/app/school/notice/set_read_log';

/** The form that signed the notice last: its path, and the fields behind the member's token and the empty checksum. */
function signature(school: School) {
  const { path, fields } = school.received.findLast((request) => [signPath, readPath].includes(request.path))!;
  return [path, ...fields.slice(2).map(([name, value]) => `${name}=${value}`)];
}

const proofless = ['notice_id=4001', 'password=', 'content=', 'is_pass_la=Y', 'lang=english'];
const signedNothing = (school: School) =>
  !school.received.some(({ path }) => [signPath, readPath].includes(path)) && school.world.replies.length === 0;

const text = (page: Page, number: number) => question(page, number).getByRole('textbox');

async function write(page: Page, number: number, words: string) {
  await text(page, number).fill(words);
  await text(page, number).blur();
}

async function acknowledge(page: Page, message: string | RegExp) {
  await expect(page.getByRole('alertdialog')).toContainText(message);
  await button(page, 'I Got It').click();
  await expect(page.getByRole('alertdialog')).toBeHidden();
}

/** Two taps that a slow phone handles before it renders what follows from the first. */
const tapBoth = async (one: Locator, other: Locator) =>
  one.evaluate(
    (first: HTMLElement, second) => [first.click(), (second as HTMLElement).click()],
    await other.elementHandle(),
  );

const isOpen = (page: Page) => expect(page.getByRole('heading', { name: 'Notice Content' })).toBeVisible();
const isClosed = (page: Page) => expect(page.getByRole('heading', { name: 'Notice Content' })).toBeHidden();

test.describe('every kind of question', () => {
  test.use({ situation: 'notice with every question type' });

  test(
    'answered in order and signed; a failed signature loses nothing',
    { tag: '@any-school' },
    async ({ page, school, openNotice, letTimePass }) => {
      await openNotice();
      await expect(button(page, 'Sign')).toBeDisabled();
      await answer(page, 1, 'Relay with parents').click();
      await answer(page, 2, 'Skip this question').click();
      await answer(page, 3, 'A sun hat').click();
      await text(page, 3).click();
      await text(page, 3).pressSequentially('Sandwiches & tea');
      await expect(page.getByText('18/560 bytes(16 letters/characters)')).toBeVisible();
      await expect(question(page, 4)).toBeHidden();
      await text(page, 3).blur();
      await answer(page, 4, 'Pasta with vegetables').click();
      await answer(page, 5, 'Medal').click();
      await question(page, 5).getByRole('button', { name: 'Quantity 2' }).click();
      await letTimePass(1000);
      await page.getByRole('radio', { name: '3', exact: true }).click();
      await letTimePass(1000);
      await button(page, 'Confirm').click();
      await expect(question(page, 5)).toContainText('Sub-total:$38.40');
      await expect(page.getByText('$66.90')).toBeVisible();
      await expect(button(page, 'Sign')).toBeDisabled();
      await write(page, 6, 'Run, Lok Yi!');

      for (const [fault, message] of [
        [{ result: 5 }, 'Signing notice unsuccessful.'],
        [{ result: 113 }, 'The previous file upload was unsuccessful.'],
        ['no answer', 'it may or may not have received this'],
        ['no JSON', 'it may or may not have received this'],
      ] as const) {
        school.goWrong(signPath, fault, 1);
        await button(page, 'Sign').click();
        await acknowledge(page, message);
        await expect(text(page, 6)).toHaveValue('Run, Lok Yi!');
      }
      await button(page, 'Sign').click();
      await acknowledge(page, 'Signing notice successful.');
      expect(signature(school)).toEqual([
        ...[signPath, ...proofless],
        ...['user_answer[3101][ans_id][0]=52002', 'user_answer[3101][text]='],
        'user_answer[3102][text]=',
        ...['user_answer[3103][ans_id][0]=52006', 'user_answer[3103][text]=Sandwiches ＆ tea'],
        'user_answer[3103][ans_id][1]=52007',
        ...['user_answer[3104][ans_id][0]=52009', 'user_answer[3104][text]='],
        ...['user_answer[3104][product_list][0][id]=52009', 'user_answer[3104][product_list][0][qty]=1'],
        ...['user_answer[3105][ans_id][0]=52012', 'user_answer[3105][text]='],
        ...['user_answer[3105][product_list][0][id]=52012', 'user_answer[3105][product_list][0][qty]=3'],
        ...['user_answer[3106][ans_id][0]=52013', 'user_answer[3106][text]=Run, Lok Yi!'],
      ]);
      await letTimePass(1500);
      await isClosed(page);
      await expect(page.getByText('Signed').first()).toBeVisible();
    },
  );

  test('a text left empty is no answer; one that is too long is kept whole', async ({ page, openNotice }) => {
    await openNotice();
    await answer(page, 1, 'Kangaroo hops').click();
    await answer(page, 2, 'Skip this question').click();
    await answer(page, 3, 'Something else').click({ position: { x: 10, y: 20 } });
    await expect(text(page, 3)).toBeFocused();
    await text(page, 3).blur();
    await acknowledge(page, 'The text cannot be empty, the program will cancel the item selection.');
    await expect(answer(page, 3, 'Something else')).not.toBeChecked();

    await text(page, 3).fill('é'.repeat(280));
    await expect(page.getByText('560/560 bytes(280 letters/characters)')).toBeVisible();
    expect(await page.evaluate(() => window.phone.haptics)).not.toContain(500);
    await text(page, 3).pressSequentially('!');
    await expect(page.getByText('561/560 bytes(The text length exceeds the 560 bytes upper limit.)')).toBeVisible();
    expect(await page.evaluate(() => window.phone.haptics)).toContain(500);
    await text(page, 3).blur();
    await expect(text(page, 3)).toHaveValue(`${'é'.repeat(280)}!`);
  });
});

test.describe('jumps and early ends', () => {
  test.use({ situation: 'notice with jumps and early ends' });

  test('can be answered by keyboard, each answer under its question', async ({ page, openNotice }) => {
    await openNotice();
    const answers = (name: RegExp) => page.getByRole('radiogroup', { name }).getByRole('radio');
    await expect(answers(/^2\./).first()).toBeDisabled();
    await answers(/^1\. Will you join us/)
      .first()
      .press('Space');
    await expect(answer(page, 1, 'Yes, all of us')).toBeChecked();
    await expect(answers(/^2\./).first()).toBeEnabled();
  });

  test('close and empty what they pass over', async ({ page, school, openNotice, letTimePass }) => {
    await openNotice();
    await answer(page, 1, 'Yes, all of us').click();
    await answer(page, 2, 'Gladly').click();
    await answer(page, 3, 'Ring toss').click();
    await tapBoth(answer(page, 1, 'Only for the picnic'), answer(page, 3, 'Story corner'));
    await letTimePass(500);
    await expect(question(page, 1)).toContainText('Only for the picnic(Go to Question 4)');
    await expect(answer(page, 3, 'Ring toss')).not.toBeChecked();
    await expect(answer(page, 3, 'Ring toss')).toBeDisabled();
    await expect(answer(page, 3, 'Story corner')).not.toBeChecked();
    await letTimePass(1500);
    await expect(question(page, 4)).toBeInViewport({ ratio: 0.9 });
    await expect(button(page, 'Sign')).toBeDisabled();
    await answer(page, 4, 'Two').click();
    await expect(button(page, 'Sign')).toBeEnabled();

    await tapBoth(answer(page, 1, 'Not this time'), button(page, 'Sign'));
    await letTimePass(500);
    await expect(question(page, 1)).toContainText('Not this time(Questionnaire finished)');
    await expect(answer(page, 4, 'Two')).not.toBeChecked();
    await acknowledge(page, 'Signing notice successful.');
    expect(school.world.replies).toMatchObject([
      { answers: [{ question: 'Will you join us?', answers: ['Not this time'] }] },
    ]);
  });
});

test.describe('a signed reply', () => {
  test.use({ situation: 'signed notice that can be changed' });

  test('can be changed and given back, and a reload does not interrupt that', async ({
    page,
    school,
    openNotice,
    letTimePass,
  }) => {
    await openNotice();
    await expect(button(page, 'Signed')).toBeDisabled();
    await expect(answer(page, 1, 'Scarf')).toBeDisabled();
    const reload = () => page.evaluate(() => window.phone.emit('reloadNoticeViews', 'Nothing'));
    school.goWrong(noticePath, 'no answer', 1);
    await reload();
    await letTimePass(1000);
    await expect(question(page, 2)).toContainText('105 cm');

    const edit = page.getByRole('switch', { name: 'Edit Reply' });
    const release = school.hold(noticePath);
    await reload();
    await edit.click();
    await answer(page, 1, 'Scarf').click();
    release();
    await letTimePass(1000);
    await expect(answer(page, 1, 'Scarf')).toBeChecked();
    await button(page, 'Cancel').click();
    await expect(answer(page, 1, 'Scarf')).not.toBeChecked();
    await expect(button(page, 'Signed')).toBeVisible();

    await edit.click();
    await expect(button(page, 'Done')).toBeDisabled();
    await answer(page, 2, '110 cm').click();
    await button(page, 'Done').click();
    await acknowledge(page, 'Reply edited successfully.');
    expect(school.world.replies).toMatchObject([
      {
        answers: [{ answers: ['Sweater', 'Trousers'], quantities: [1, 2] }, { answers: ['110 cm'] }],
      },
    ]);
  });
});

test.describe('a page that closes while a quantity is being chosen', () => {
  test.use({ situation: 'signed notice that can be changed' });

  test('leaves the list free to be used', async ({ page, school, openNotice, letTimePass }) => {
    await openNotice();
    await page.getByRole('switch', { name: 'Edit Reply' }).click();
    await question(page, 1).getByRole('button', { name: 'Quantity 1' }).first().click();
    await letTimePass(1000);
    await button(page, 'Back').click();
    await letTimePass(1500);
    await isClosed(page);
    await page.getByText(school.world.notices[0]!.title.english).last().click();
    await letTimePass(2500);
    await isOpen(page);
  });
});

test.describe('the proof', () => {
  test.use({ situation: 'notice with a password' });

  test('by password: a blank one is asked for again, a cancelled one sends nothing', async ({
    page,
    school,
    openNotice,
  }) => {
    await openNotice();
    const password = page.locator('input[type=password]').last();
    await button(page, 'Sign').click();
    await password.fill('   ');
    await button(page, 'Confirm').click();
    await expect(password).toHaveValue('');
    await button(page, 'Cancel').click();
    await expect(page.getByTestId('busy')).toBeHidden();
    expect(signedNothing(school)).toBe(true);

    await button(page, 'Sign').click();
    await password.fill('wrong');
    await button(page, 'Confirm').click();
    await acknowledge(page, 'Signing notice unsuccessful.');
    await button(page, 'Sign').click();
    await password.fill(' sun&moon ');
    await button(page, 'Confirm').click();
    await acknowledge(page, 'Signing notice successful.');
    expect(signature(school)).toEqual([
      readPath,
      ...['notice_id=4001', 'password=sun&moon', 'content=', 'is_pass_la=N', 'lang=english'],
    ]);
  });

  for (const [os, refusal] of [
    ['ios', 'You cannot pass the authentication'],
    ['android', 'Authentication failed because of too many failed attempts.'],
  ] as const) {
    test(`by the owner of the phone (${os}): no password is asked for`, async ({ page, school, openNotice }) => {
      const stored = { '@AsyncStorage:laEnabled': 'true' };
      await openNotice({ os, stored, phone: { ownerProof: 'FINGERPRINT_ERROR_LOCKOUT' } });
      await button(page, 'Sign').click();
      await acknowledge(page, refusal);
      expect(signedNothing(school)).toBe(true);
      await page.evaluate(() => void (window.phone.ownerProof = 'passed'));
      await button(page, 'Sign').click();
      await acknowledge(page, 'Signing notice successful.');
      expect(signature(school)).toEqual([readPath, ...proofless]);
    });
  }
});

test.describe('a fee', () => {
  test.use({ situation: 'unsigned notice with a fee' });

  test('leads from the signature to the payment page, which takes the place of the notice', async ({
    page,
    school,
    openNotice,
    letTimePass,
  }) => {
    await openNotice();
    school.goWrong(noticePath, 'no answer', 1);
    await button(page, 'Sign').click();
    await letTimePass(3500);
    await expect(page.getByRole('heading', { name: 'Notice Payment' })).toBeVisible();
    await isClosed(page);
  });

  test('a signature counts as one, though the notice cannot be had afterwards', async ({
    page,
    school,
    openNotice,
    letTimePass,
  }) => {
    await openNotice();
    school.goWrong(noticePath, 'no answer');
    await button(page, 'Sign').click();
    await letTimePass(3500);
    await expect(page.getByText('Failed to open the content')).toHaveCount(0);
    await acknowledge(page, 'Signing notice successful.');
    await letTimePass(1000);
    await isClosed(page);
  });
});

test.describe('a fee for the FPS app', () => {
  test.use({ situation: 'notice with a fee for an FPS app' });

  test('opens the app, and its answer ends the notice', async ({ page, openNotice, letTimePass }) => {
    await page.context().route(/fps/, (route) => route.abort());
    await openNotice();
    await button(page, 'Sign').click();
    await letTimePass(2500);
    expect(await page.evaluate(() => window.phone.payments.length)).toBe(1);
    await page.evaluate(() => window.phone.emit('onPaymentActivityChanged', 'RESULT_CANCELED'));
    await acknowledge(page, /The transaction is canceled.\s*RESULT_CANCELED/);
    await isOpen(page);
    await button(page, 'Proceed to Payment').dblclick();
    expect(await page.evaluate(() => window.phone.payments.length)).toBe(2);
    await page.evaluate(() => window.phone.emit('onPaymentActivityChanged', 'RESULT_OK'));
    await acknowledge(page, 'The transaction is completed.');
    await letTimePass(1000);
    await isClosed(page);
  });
});

for (const [situation, name, badge] of [
  ['expired notice', 'Expired', 'Expired'],
  ['cancelled payment', 'Signed', 'Signed'],
  ['signed notice with an open fee', 'Proceed to Payment', 'Unpaid'],
] as const) {
  test.describe(situation, () => {
    test.use({ situation });
    test(`offers "${name}"`, async ({ page, openNotice }) => {
      await openNotice();
      await expect(button(page, name)).toBeVisible();
      await expect(page.getByText(badge, { exact: true }).first()).toBeVisible();
    });
  });
}

test.describe('staff who need not answer', () => {
  test.use({ situation: 'notice that staff need not answer' });

  test('see every question and sign without an answer', async ({ page, school, openNotice }) => {
    await openNotice();
    await expect(question(page, 1)).toContainText('1. Will you join us? *');
    await expect(question(page, 2)).toContainText('Sorry, no(Go to Question 4)');
    await expect(answer(page, 1, 'Yes, all of us')).toBeDisabled();
    await button(page, 'Sign').click();
    await acknowledge(page, 'Signing notice successful.');
    expect(signature(school)).toEqual([signPath, ...proofless]);
  });
});

test.describe('a notice to read', () => {
  test.use({ situation: 'unread text notice' });

  test('reminds of the signature once, and stays or goes', async ({
    page,
    school,
    openNotice,
    pressBack,
    letTimePass,
  }) => {
    await openNotice();
    await pressBack();
    await pressBack();
    await letTimePass(700);
    await expect(page.getByRole('alertdialog')).toHaveCount(1);
    await acknowledge(page, 'Please sign the notice.');
    await isOpen(page);
    await button(page, 'Back').click();
    await letTimePass(700);
    await button(page, 'Later').click();
    await letTimePass(1000);
    await isClosed(page);
    expect(signedNothing(school)).toBe(true);
  });

  test('keeps the size of its text, and its bookmark', async ({ page, openNotice, letTimePass }) => {
    await openNotice({ stored: { noticeFontSize: '120' } });
    await button(page, 'Font Size(120%)').click();
    const slider = (await page.getByRole('slider').boundingBox())!;
    await page.mouse.move(slider.x + slider.width / 2, slider.y + slider.height / 2);
    await page.mouse.down();
    await page.mouse.move(slider.x + slider.width, slider.y + slider.height / 2);
    await expect(button(page, 'Font Size(200%)')).toBeVisible();
    await page.mouse.up();
    await letTimePass(3000);
    expect(await page.evaluate(() => localStorage.getItem('noticeFontSize'))).toBe('200');
    await button(page, 'Bookmark').click();
    await expect(page.getByText('The notice is added to the Bookmarks.')).toBeVisible();
    await button(page, 'Fullscreen').click();
    await letTimePass(1000);
    await expect(page.getByRole('heading', { name: 'Notice Content Fullscreen' })).toBeVisible();
  });

  test('says so when it cannot be opened, and lets go at once', async ({ page, school, openNotice, letTimePass }) => {
    school.goWrong(noticePath, { result: 2 });
    await openNotice();
    await expect(page.getByText('Failed to open the content')).toContainText('Error Code:2');
    await button(page, 'Back').click();
    await letTimePass(1000);
    await isClosed(page);
  });

  test('can be asked for again when it got no response', async ({ page, school, openNotice }) => {
    school.goWrong(noticePath, 'no answer', 1);
    await openNotice();
    await expect(page.getByText('The page could not be loaded.')).toBeVisible();
    await button(page, 'Try Again').click();
    await expect(button(page, 'Sign')).toBeVisible();
  });

  test('as a preview signs nothing', async ({ page, school, openScreen, letTimePass }) => {
    await openScreen('NewNoticeContent', { noticeId: '4001', laEnabled: 'NO', type: 'view' });
    await letTimePass(2500);
    await expect(page.getByRole('heading', { name: 'Notice Preview' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Bookmark' })).toHaveCount(0);
    await button(page, 'Sign').click();
    await acknowledge(page, 'This button is for preview only and will not officially sign the notice.');
    expect(signedNothing(school)).toBe(true);
  });
});
