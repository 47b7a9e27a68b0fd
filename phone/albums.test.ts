import { existsSync } from 'node:fs';
import { gallery } from '../src/platform/gallery';
import { mediaLibrary, savedAssets } from './natives/expo-media-library';
import { share, sharedUri } from './natives/react-native-share';
import { eventually, expectScreen, letTimePass, open, pathOf, press, school, screen, see, setUpApp } from './support';

setUpApp({ situation: 'staff member' });

const browsing = { showCreateDialog: false, editAlbumMode: false, removeAlbumMode: false };

test('a photo is shared from the carousel, and one is saved from the grid', async () => {
  await open('AlbumList', { viewBy: 'STUDENT', ...browsing });
  await press('Art Time');
  await press('Photo 2');
  await see('2/5');
  await press('Share');
  await eventually(() => expect(share.open).toHaveBeenCalled());
  expect(pathOf(sharedUri())).toMatch(/我們的畫 1\.jpg$/);
  await press('Select');
  await press('Back');
  await press('Select');
  await press('Download');
  await see('All selected photos are downloaded.');
  await press('I Got It');
  expect(savedAssets).toMatchObject([{ album: 'ZurerAzirad' }]);
});

test('staff create an album and fill it from the camera', async () => {
  await open('AlbumList', { viewBy: 'SCHOOL', ...browsing });
  await press('Add Album');
  await press('Confirm');
  await see('Add Successful');
  await press('Confirm');
  await press(school.world.albums[0]!.name.english);
  await press('Upload');
  await press('Photo Camera');
  await press('Done');
  await see('Upload Successful');
  await press('I Got It');
  expect(school.world.albums[0]?.photos).toMatchObject([{ upload: { type: 'image/jpeg' } }]);
});

test("the photo picker hands over what the system's picker gave", async () => {
  const callback = jest.fn();
  await open('PhotoLibrary', { parent: {}, callback, selectedPhotos: 0 });
  await letTimePass(1000);
  await expectScreen('MainScreen');
  expect(callback.mock.calls).toEqual([[[expect.stringMatching(/^file:.*\.jpg$/)]]]);
});

test("the video picker lists the gallery and hands over a video's file", async () => {
  const parent = { _handleIndex1Callback: jest.fn() };
  await open('VideoLibrary', { parent, selectedPhotos: 0, fullscreen: false });
  await press('Video 1');
  const { fileOf } = gallery;
  const fromCloud = (uri: string) => new Promise((ready) => setTimeout(ready, 9000)).then(() => fileOf(uri));
  jest.spyOn(gallery, 'fileOf').mockImplementationOnce(fromCloud);
  await press('Done');
  expect(screen.getByTestId('busy')).toBeTruthy();
  await letTimePass(9000);
  await expectScreen('MainScreen');
  const [[uri]] = parent._handleIndex1Callback.mock.lastCall;
  expect([uri, existsSync(pathOf(uri))]).toEqual([expect.stringMatching(/^file:.*\.mp4$/), true]);
});

test('a grid that may not read the gallery says what it lacks', async () => {
  mediaLibrary.requestPermissionsAsync.mockRejectedValueOnce(new Error('It is not declared in AndroidManifest.'));
  await open('VideoLibrary', { parent: {}, selectedPhotos: 0, fullscreen: false });
  await see(/"Video Library" function requires[^]*Read Videos/);
  await press('I Got It');
});
