import { currentScreen, expect, requestsTo } from './support';
import {
  acknowledge,
  button,
  cyan,
  expectScreen,
  lokyi,
  processedEntry,
  test,
  valuesSent,
  wand,
  wandColour,
  withoutIntroductions,
} from './support/aialbum';

/** Farm Visit has seven photos; Lok Yi is in the first, the fourth and the last. */
const farm = (number: number) => String(7_020_000 + number);

test.use({ situation: 'faces set up' });

test('a double tap answers for one photo, and takes one out of the favourites', async ({
  page,
  school,
  openHub,
  openAlbum,
  letTimePass,
  instantly,
  pressBack,
}) => {
  lokyi(school).bookmarks = [1, 2, 3].map(farm);
  const doubleTap = async (tap: () => Promise<void>) => {
    await instantly(tap);
    await letTimePass(150);
    await instantly(tap);
    await letTimePass(1000);
  };
  const AIProcessedAlbumIds = JSON.stringify([processedEntry(school, 'lokyi', 'A702')]);
  await openHub({ stored: { ...withoutIntroductions, AIProcessedAlbumIds } });
  await openAlbum('Farm Visit');
  await button(page, 'Photo 1').first().click();
  await letTimePass(1500);
  await doubleTap(() => button(page, 'No').click({ force: true }));
  expect(valuesSent(school, '/delete_student_name_tag', 'photo_id')).toEqual([farm(1)]);
  await doubleTap(() => button(page, 'Yes').click({ force: true }));
  expect(valuesSent(school, '/add_student_name_tag', 'photo_id')).toEqual([farm(4)]);

  await pressBack();
  await pressBack();
  await button(page, 'My Favorites').click();
  await button(page, 'Photo 1').click();
  await letTimePass(1500);
  await doubleTap(() => page.getByRole('checkbox', { name: 'Bookmark' }).click());
  expect(lokyi(school).bookmarks).toEqual([2, 3].map(farm));
});

test('a lost list of favourites leaves them', async ({ page, school, openHub, letTimePass }) => {
  lokyi(school).bookmarks = [1, 2, 3].map(farm);
  await openHub();
  await button(page, 'My Favorites').click();
  await button(page, 'Photo 1').click();
  await letTimePass(1500);
  school.goWrong('/app/get_bookmark', 'no answer', 1);
  await page.getByRole('checkbox', { name: 'Bookmark' }).click();
  await letTimePass(500);
  await expect(page.getByTestId('photo-pager').locator('img')).toHaveAttribute('src', new RegExp(`/${farm(2)}/`));
});

for (const call of ['get_consent', 'get_face']) {
  test(`without a response to ${call} both wands ask again before they lead anywhere`, async ({
    page,
    school,
    openHub,
    openAlbum,
    letTimePass,
    pressBack,
  }) => {
    school.goWrong(`/app/${call}`, 'no answer', 2);
    await openHub();
    await wand(page).click();
    await acknowledge(page, 'The cloud system could not be reached.');
    await expectScreen(page, 'AIAlbumList');
    await wand(page).click();
    await expect(button(page, 'Accepted. Go Next')).toBeVisible();

    school.goWrong(`/app/${call}`, 'no answer', 2);
    await button(page, 'Close').click();
    await openAlbum('Farm Visit');
    await wand(page).click();
    await acknowledge(page, 'The cloud system could not be reached.');
    await wand(page).click();
    await letTimePass(1500);
    await expectScreen(page, 'AIPhotoSectionList');
    await pressBack();
    await pressBack();
    expect(await wandColour(page)).toBe(cyan);
  });
}

test('an upload ends with all three photos, also behind a closed screen and a switch of child', async ({
  page,
  school,
  openHub,
  startCamera,
  takePhotos,
  letTimePass,
  switchToLokhim,
}) => {
  await openHub();
  await wand(page).click();
  await button(page, 'Accepted. Go Next').click();
  await button(page, 'Retake').click();
  await startCamera();
  await takePhotos();
  const release = school.hold('/app/remove_face', 1);
  await button(page, 'Upload').click();
  await switchToLokhim();
  release();
  await letTimePass(5000);
  expect(lokyi(school).faces.map(({ position }) => position)).toEqual(['front', 'left', 'right']);
  expect(requestsTo(school, '/token_reference_photo').map(({ member }) => member)).toEqual(Array(3).fill('lokyi'));
  expect(await currentScreen(page)).toBe('MainScreen');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('"Retake" asks for the camera before it gives the stored faces up', async ({ page, school, openHub }) => {
  await openHub({ phone: { permissions: { CAMERA: 'blocked' } } });
  await wand(page).click();
  await button(page, 'Accepted. Go Next').click();
  await button(page, 'Retake').click();
  await acknowledge(page, 'Camera');
  expect(lokyi(school).faces).toHaveLength(3);
  await expectScreen(page, 'AIUpload');
  await expect(page.getByText('Side', { exact: true })).toHaveCount(2);
});

test('"Accept" does nothing while a decline runs', async ({ page, school, openHub, letTimePass }) => {
  await openHub();
  await wand(page).click();
  const release = school.hold('/app/remove_face', 1);
  await button(page, 'Decline').click();
  await acknowledge(page, 'Do you confirm to proceed?', 'Yes');
  await button(page, 'Accepted. Go Next').click();
  release();
  await letTimePass(1000);
  await expectScreen(page, 'AIAlbumList');
  expect(valuesSent(school, '/set_consent', 'consent_type')).toEqual(['0']);
  expect(lokyi(school)).toMatchObject({ consent: false, faces: [] });
});

test('results without a response are not zero, and "Bookmark All" ends where nothing responds', async ({
  page,
  school,
  openHub,
  openAlbum,
  letTimePass,
  pressBack,
}) => {
  const AIProcessedAlbumIds = JSON.stringify([processedEntry(school, 'lokyi', 'A702')]);
  await openHub({ stored: { ...withoutIntroductions, AIProcessedAlbumIds } });
  school.goWrong('/app/get_magic_photo_list', 'no answer', 1);
  await openAlbum('Farm Visit');
  await expect(page.getByText('The list could not be loaded.')).toBeVisible();
  await button(page, 'Try Again').click();
  const children = page.getByRole('heading', { name: 'Child Photos(3)' }).last();
  await expect(children).toBeVisible();

  await button(page, 'Photo 1').first().click();
  await letTimePass(1500);
  school.goWrong('/app/get_class_photo_list', 'no answer', 1);
  await pressBack();
  await expect(children).toBeVisible();
  await expect(page.getByText('could not be updated')).toBeVisible();

  school.goWrong('/app/set_bookmark', 'no answer');
  await button(page, 'Bookmark All').last().click();
  await acknowledge(page, 'Failed to add to bookmarks.');
  expect(requestsTo(school, '/set_bookmark')).toHaveLength(1);
});

test('a failure is told after a switch too, with the name of the child whose photo it was', async ({
  page,
  school,
  openHub,
  openAlbum,
  letTimePass,
  switchToLokhim,
}) => {
  await openHub();
  await openAlbum('Farm Visit');
  await button(page, 'Photo 1').click();
  await letTimePass(1500);
  const release = school.hold('/app/set_bookmark', 1);
  school.goWrong('/app/set_bookmark', { result: 5 }, 1);
  await page.getByRole('checkbox', { name: 'Bookmark' }).click();
  await switchToLokhim();
  release();
  await expect(page.getByRole('alertdialog')).toHaveAccessibleName(/陳樂怡|Chan Lok Yi/);
  await acknowledge(page, 'Failed to add to bookmarks.');
});
