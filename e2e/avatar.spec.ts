import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { attendancePhoto } from '../school/world/attendancePhotos';
import { currentScreen, expect, requestsTo, switchTo, test } from './support';
import { alert, button } from './support/locators';

/** Upright, its upper half red and its lower half blue. */
const photo = async () => {
  const half = { width: 300, height: 200, channels: 3 as const };
  const image = sharp({ create: { ...half, height: 400, background: '#ff0000' } });
  const lower = await sharp({ create: { ...half, background: '#0000ff' } })
    .png()
    .toBuffer();
  return image
    .composite([{ input: lower, top: 200, left: 0 }])
    .jpeg()
    .toBuffer();
};

const colourAt = async (image: Buffer, left: number, top: number) => {
  const { data } = await sharp(image)
    .extract({ left, top, width: 1, height: 1 })
    .raw()
    .toBuffer({ resolveWithObject: true });
  return data[0]! > data[2]! ? 'red' : 'blue';
};

const unknown = 'it may or may not have received this';

interface Steps {
  page: Page;
  letTimePass: (milliseconds: number) => Promise<void>;
}

/** From the home screen to the picker. */
async function choose({ page, letTimePass }: Steps, source: 'Take Photo' | 'Choose from Library') {
  await page.getByRole('button', { name: /^(Upload|Update) Avatar for Attendance System$/ }).click();
  await button(page, source).click();
  await letTimePass(1100);
}

/** From the picker to the photo editor, ready for work. */
async function pick(steps: Steps, source: 'Take Photo' | 'Choose from Library') {
  const { page, letTimePass } = steps;
  const chooser = page.waitForEvent('filechooser');
  await choose(steps, source);
  await (await chooser).setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer: await photo() });
  await letTimePass(1000);
  await expect(button(page, 'Turn')).toBeVisible();
}

async function finish({ page, letTimePass }: Steps) {
  await button(page, 'Done').click();
  await letTimePass(500);
  await expect(alert(page)).toContainText('Do you confirm to change?');
}

test.beforeEach(async ({ page, openHome, letTimePass }, { title }) => {
  const refused = title.includes('refuse');
  await openHome({
    os: title.includes('iPhone') ? 'ios' : 'android',
    phone: { permissions: refused ? { CAMERA: 'denied' } : {} },
  });
  await button(page, 'Avatar for Attendance System').click();
  await letTimePass(1000);
});

test(
  'a photo is turned, cut out and sent, and shows without a restart',
  { tag: '@any-school' },
  async ({ page, school, letTimePass }) => {
    const steps = { page, letTimePass };
    await pick(steps, 'Choose from Library');
    await button(page, 'Turn').click();
    await letTimePass(500);
    await finish(steps);
    await button(page, 'No').click();
    await finish(steps);
    await button(page, 'Yes').click();
    await letTimePass(1000);
    await expect(alert(page)).toContainText('Updated Avatar Success');

    const { bytes } = attendancePhoto(school.world, 'lokyi')!;
    expect(await sharp(bytes).metadata()).toMatchObject({ format: 'png', width: 1000, height: 1000 });
    expect([await colourAt(bytes, 800, 500), await colourAt(bytes, 200, 500)]).toEqual(['red', 'blue']);
    expect(await page.evaluate(() => Object.keys(window.phone.files))).toEqual(['/cache/picked/1.jpg']);

    await button(page, 'I Got It').click();
    await letTimePass(5000);
    await expect(button(page, 'Update Avatar for Attendance System')).toBeVisible();
    await expect(page.locator('img[src*="/pictures/attendance/lokyi-1.png"]')).toBeVisible();
  },
);

test('a double tap on "Done" asks and uploads once', async ({ page, school, letTimePass }) => {
  await pick({ page, letTimePass }, 'Choose from Library');
  await button(page, 'Done').evaluate((done: HTMLElement) => [done.click(), done.click()]);
  await letTimePass(500);
  await expect(alert(page)).toHaveCount(1);
  await button(page, 'Yes').click();
  await letTimePass(1000);
  await expect(alert(page)).toContainText('Updated Avatar Success');
  expect(requestsTo(school, '/upload_attend_img')).toHaveLength(1);
  expect(await page.evaluate(() => Object.keys(window.phone.files))).toEqual(['/cache/picked/1.jpg']);
});

test('a failed upload says so, and the next one works', async ({ page, school, letTimePass }) => {
  const steps = { page, letTimePass };
  for (const [fault, outcome] of [
    [{ result: 5 }, 'Updated Avatar Failure'],
    ['no JSON', unknown],
    [null, 'Updated Avatar Success'],
  ] as const) {
    if (fault) school.goWrong('/api/app/user/upload_attend_img', fault, 1);
    await pick(steps, 'Take Photo');
    await finish(steps);
    await button(page, 'Yes').click();
    await letTimePass(1000);
    await expect(alert(page)).toContainText(outcome);
    await button(page, 'I Got It').click();
    await letTimePass(500);
    await expect(page.getByTestId('busy')).toHaveCount(0);
  }
});

test('an upload that stalls is given up after a minute; one that ends after a switch is not announced', async ({
  page,
  school,
  letTimePass,
}) => {
  const steps = { page, letTimePass };
  const release = school.hold('/api/app/user/upload_attend_img');
  const upload = async () => {
    await pick(steps, 'Take Photo');
    await finish(steps);
    await button(page, 'Yes').click();
    await expect(page.getByTestId('busy')).toBeVisible();
  };
  await upload();
  await page.getByTestId('busy').click();
  await expect(button(page, 'Upload Avatar for Attendance System')).toBeDisabled();
  await letTimePass(61_000);
  await expect(alert(page)).toContainText(unknown);
  await button(page, 'I Got It').click();

  await upload();
  await page.evaluate(() =>
    window.rootComponent._globalSwapAccount(window.rootComponent.state.asyncMemberStorage[1]!.display_id),
  );
  await letTimePass(500);
  await expect(page.getByTestId('busy'), 'over the other child').toHaveCount(0);
  release();
  await letTimePass(1000);
  await expect(alert(page)).toHaveCount(0);
  expect(attendancePhoto(school.world, 'lokyi')).toBeDefined();
  expect(attendancePhoto(school.world, 'lokhim')).toBeUndefined();
});

test('the photo and the drawer close with a switch of child', async ({ page, letTimePass }) => {
  const update = button(page, 'Upload Avatar for Attendance System');
  await expect(update).toBeVisible();
  await button(page, 'Menu').click();
  await switchTo(page, 'lokhim');
  await letTimePass(1500);
  await expect(page.getByText('陳樂謙', { exact: true })).toBeVisible();
  await expect(update).toHaveCount(0);
  await expect(button(page, 'LOGOUT')).toHaveCount(0);
  await button(page, 'Avatar for Attendance System').click();
  await letTimePass(1000);
  await expect(update).toBeVisible();
});

test('a photo that is on its way to "Yes" goes nowhere after a switch of child', async ({
  page,
  school,
  letTimePass,
}) => {
  const steps = { page, letTimePass };
  await pick(steps, 'Choose from Library');
  await finish(steps);
  // The question that is open gives way to the one about the switch.
  await switchTo(page, 'lokhim');
  await letTimePass(500);
  await expect(alert(page)).toHaveText([/Do you confirm to quit/]);
  await button(page, 'No').click();
  await finish(steps);
  await switchTo(page, 'lokhim');
  await letTimePass(500);
  await button(page, 'Yes').click();
  await letTimePass(1500);
  await expect(alert(page)).toHaveCount(0);

  await button(page, 'Avatar for Attendance System').click();
  await letTimePass(1000);
  const chooser = page.waitForEvent('filechooser');
  await choose(steps, 'Choose from Library');
  await switchTo(page, 'lokyi');
  await letTimePass(1500);
  await (await chooser).setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer: await photo() });
  await letTimePass(1000);
  expect(await currentScreen(page)).toBe('MainScreen');
  expect(requestsTo(school, '/upload_attend_img')).toEqual([]);
});

test('leaving the picker or the editor changes nothing', async ({ page, school, pressBack, letTimePass }) => {
  const steps = { page, letTimePass };
  const chooser = page.waitForEvent('filechooser');
  await choose(steps, 'Choose from Library');
  await (await chooser).setFiles([]);
  await letTimePass(1000);
  await expect(alert(page)).toHaveCount(0);

  await pick(steps, 'Choose from Library');
  await pressBack();
  await expect(alert(page)).toContainText('Do you confirm to quit?');
  await button(page, 'Yes').click();
  await letTimePass(1000);
  await expect(button(page, 'Upload Avatar for Attendance System')).toBeVisible();
  expect(attendancePhoto(school.world, 'lokyi')).toBeUndefined();
});

test('an Android phone that refuses the camera is told what the app needs', async ({ page, letTimePass }) => {
  await choose({ page, letTimePass }, 'Take Photo');
  await expect(alert(page)).toContainText('The "Photo Camera" function requires the following device permissions.');
});

test('an iPhone that refuses the camera is told where to look', async ({ page, letTimePass }) => {
  await choose({ page, letTimePass }, 'Take Photo');
  await expect(alert(page)).toContainText('Please check if you have allowed Tamsa Family access to the camera');
});
