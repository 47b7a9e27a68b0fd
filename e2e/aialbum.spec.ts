import { expect, requestsTo, sentFields } from './support';
import { acknowledge, button, expectScreen, lokyi, test, wand } from './support/aialbum';
import { tapAtOnce } from './support/touch';

const wholeList = ['limit=9999', 'offset=0', 'checksum='];

test('the hub lists both kinds of albums, and drops a response that was overtaken', async ({
  page,
  school,
  openHub,
  letTimePass,
  pullDown,
}) => {
  await openHub();
  const calls = () => school.received.flatMap(({ host, path }) => (host === 'album/v1' ? path.slice(5) : []));
  expect(calls().sort()).toEqual([
    'get_bookmark',
    'get_class_album_list',
    'get_consent',
    'get_face',
    'get_user_init_face_status',
  ]);
  expect(sentFields(school, '/get_class_album_list').toSpliced(1, 1)).toEqual(['access_token=<lokyi>', ...wholeList]);
  await expect(button(page, 'My Favorites')).toBeDisabled();

  const release = school.hold('/app/get_class_album_list');
  await pullDown();
  await expect(page.getByText('Sports Day')).toBeVisible();
  await button(page, 'Public Albums').click();
  await page.getByRole('radio', { name: 'Contains photos with your child' }).click();
  await letTimePass(500);
  release();
  await letTimePass(500);
  await expect(page.getByText('Growing Up')).toBeVisible();
  await expect(page.getByText('Sports Day')).toHaveCount(0);
  await expect(wand(page)).toHaveCount(0);

  await button(page, 'Personal Albums').click();
  await page.getByRole('radio', { checked: true }).click();
  await letTimePass(1000);
  expect(calls().slice(5)).toEqual(['get_class_album_list', 'get_list', 'get_user_init_face_status']);
  school.goWrong('/app/get_list', 'no answer', 1);
  await pullDown();
  await expect(page.getByText('could not be updated')).toBeVisible();
  await expect(page.getByText('Growing Up')).toBeVisible();
  school.goWrong('/app/get_list', { result: 5 }, 1);
  await pullDown();
  await expect(page.getByText('No Album')).toBeVisible();
});

test('a second tap leaves the opening screen with what the first chose', async ({ page, openHub, letTimePass }) => {
  await openHub();
  await tapAtOnce(wand(page), page.getByRole('button', { name: 'Art Time' }));
  await letTimePass(1000);
  await expectScreen(page, 'AIConsent');

  await button(page, 'Close').click();
  await page.getByRole('button', { name: 'Art Time' }).click();
  await letTimePass(200);
  await tapAtOnce(button(page, 'Photo 1'), button(page, 'Photo 2'));
  await letTimePass(1000);
  const opened = () => (window.rootComponent.state.navigator?.params as { photoIndex?: number }).photoIndex;
  expect(await page.evaluate(opened)).toBe(0);
});

test('a refused token is told, and nothing is asked of the service', async ({
  page,
  school,
  openHome,
  openScreen,
  pullDown,
  letTimePass,
}) => {
  await openHome();
  school.goWrong('/api/app/user/gen_access_token', { result: 21 }, 1);
  await openScreen('AIAlbumList');
  await acknowledge(page, 'Fail to generate TamsaPlumo Token.');
  await pullDown();
  await expect(page.getByText('The list could not be loaded.')).toBeVisible();
  await expect(page.getByTestId('busy')).toHaveCount(0);
  expect(school.received.filter(({ host }) => host === 'album/v1')).toEqual([]);
  await button(page, 'Try Again').click();
  await letTimePass(2000);
  await expect(page.getByText(/Sports Day/)).toBeVisible();
  await expect(page.getByTestId('busy')).toHaveCount(0);
});

test('without the tick the introduction comes back; an album asks for the set-up first', async ({
  page,
  openHub,
  openAlbum,
  letTimePass,
  pullDown,
}) => {
  await openHub({ stored: {} });
  for (const again of [true, false]) {
    await letTimePass(1500);
    await button(page, 'I Got It').click();
    await letTimePass(1100);
    if (again) await pullDown();
  }
  await openAlbum('Sports Day');
  await wand(page).click();
  await acknowledge(page, 'please complete the setup', 'Know More');
  await expectScreen(page, 'AIConsent');
});

test.describe('faces in process', () => {
  test.use({ situation: 'faces in process' });

  test('both wands only say so, until the service has finished', async ({ page, school, openHub, openAlbum }) => {
    await openHub();
    await wand(page).click();
    await acknowledge(page, 'You cannot change the reference avatar at this time.');
    await openAlbum('Sports Day');
    await wand(page).click();
    await acknowledge(page, 'still processing the reference avatar');
    await expectScreen(page, 'AIPhotoList');
    lokyi(school).status = 'valid';
    await wand(page).click();
    await expect(page.getByText("AI's processing")).toBeVisible();
  });
});

test.describe('rejected faces', () => {
  test.use({ situation: 'faces rejected' });

  for (const album of [undefined, 'Sports Day']) {
    test(`the wand of ${album ?? 'the hub'} leads to a new set-up`, async ({ page, openHub, openAlbum }) => {
      await openHub();
      if (album) await openAlbum(album);
      await wand(page).click();
      await acknowledge(page, 'Please re-upload the reference avatar.');
      await button(page, 'Accept').click();
      await expectScreen(page, 'AIFaceDetector');
    });
  }
});

test('the device photo picker hands over one photo', async ({ page, school, openHome, letTimePass, pressBack }) => {
  const galleryFiles = [1, 2, 3].map((number) => `${school.address}/ai-photos/small/701000${number}/IMG.jpg`);
  await openHome({ phone: { galleryFiles } });
  await page.evaluate(() => {
    const parent = { setState: (change: object) => sessionStorage.setItem('handed', JSON.stringify(change)) };
    window.rootComponent.state.navigator?.navigate('AIPhotoLibrary', { parent });
  });
  await letTimePass(1000);
  await expect(button(page, '完成')).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Photo 1' }).click();
  await page.getByRole('checkbox', { name: 'Photo 3' }).click();
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(1);
  await pressBack();
  await button(page, 'Close').click();
  await acknowledge(page, 'You have selected photos. Do you confirm to exit?', 'No');
  await button(page, '完成').click();
  await expectScreen(page, 'MainScreen');
  const handed = await page.evaluate(() => sessionStorage.getItem('handed'));
  expect(JSON.parse(handed!)).toEqual({ photoUri: galleryFiles[2], retake: true });
});

test.describe('odd responses', () => {
  test.use({ situation: { faceStatus: 'valid', aiAlbums: [{ name: 'Outing', photos: 1, kind: 'wand' }] } });

  for (const call of ['get_consent', 'get_face', 'get_user_init_face_status', 'get_class_album_list']) {
    test(call, async ({ openHome, openScreen, trySpoiltResponses }) => {
      await openHome();
      await trySpoiltResponses(`/app/${call}`, () => openScreen('AIAlbumList'));
    });
  }

  test('get_magic_photo_list', async ({ school, openHub, openScreen, trySpoiltResponses }) => {
    await openHub();
    const tamsaplumoToken = Object.fromEntries(requestsTo(school, '/get_face')[0]!.fields)['access_token'];
    const album = { name: 'Outing', albumType: 'class', display_id: 'A701', wandIsOn: true, tamsaplumoToken };
    await trySpoiltResponses('/app/get_magic_photo_list', () => openScreen('AIPhotoSectionList', album));
  });

  test('get_class_photo_list', async ({ page, openHub, openAlbum, letTimePass, trySpoiltResponses }) => {
    await openHub();
    const openPhoto = async () => {
      await openAlbum('Outing');
      if (await button(page, 'Photo 1').isVisible()) await button(page, 'Photo 1').click();
      await letTimePass(1500);
    };
    const only = /^(?!.*\.(photo_id|display_id|name|ai_process_status)$)/;
    await trySpoiltResponses('/app/get_class_photo_list', openPhoto, { only });
  });

  test('get_bookmark', async ({ page, school, openHome, openScreen, trySpoiltResponses }) => {
    lokyi(school).bookmarks = ['7010001'];
    await openHome();
    const open = async () => {
      await openScreen('AIAlbumList');
      await button(page, 'My Favorites').click({ force: true });
    };
    await trySpoiltResponses('/app/get_bookmark', open, { only: /^data(\.0(\.(id|is_download))?)?$/ });
  });
});
