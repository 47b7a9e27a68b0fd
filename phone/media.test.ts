import { existsSync } from 'node:fs';
import { Vibration } from 'react-native';
import { files } from '../src/platform/files';
import { audioPlayers } from './natives/expo-audio';
import { webBrowser } from './natives/expo-web-browser';
import { linking } from './natives/react-native';
import { share, sharedUri } from './natives/react-native-share';
import { camera, runningCameras, showBarCode } from './natives/react-native-vision-camera';
import { act, expectScreen, fillIn, fireEvent, isIos, letTimePass, nativeViews, open, pathOf, press } from './support';
import { school, screen, see, setUpApp } from './support';

setUpApp({
  situation: { who: 'lokyi', videos: 3, books: 3 },
  stored: { zurerAziradBookImportList: '[{"volumeInfo":{"title":"Kites"}}]' },
});

const lastTab = () => webBrowser.openBrowserAsync.mock.lastCall;

test('a video is bookmarked, a link opens in its tab, and YouTube gets a referrer', async () => {
  await open('VideoList');
  await press(/^Add bookmark: 1\./);
  expect(screen.getByLabelText(/^Remove bookmark: 1\./)).toBeTruthy();
  await press('3. Flying our kites');
  expect(lastTab()).toEqual([
    `${school.address}/videos/9003`,
    expect.objectContaining({ presentationStyle: 'pageSheet' }),
  ]);

  await letTimePass(500);
  await press('1. The story of the balloons');
  await expectScreen('YoutubePlayer');
  const [spinner] = await nativeViews('ActivityIndicator');
  fireEvent(spinner, 'layout', { nativeEvent: { layout: { width: 390, height: 700 } } });
  const [player] = await nativeViews('RNCWebView');
  expect(player.props['mediaPlaybackRequiresUserAction']).toBe(true);
  expect(player.props['newSource']).toMatchObject({
    uri: `${school.address}/youtube/embed/maple009001?playsinline=1&autoplay=0`,
    headers: [{ name: 'Referer', value: expect.stringMatching(/^https:\/\/example\.tamsa\.family/) }],
  });
});

test('the plain player needs no tap', async () => {
  await open('VideoContent', { video_url: 'https://youtu.be/AbCdEfGh-12', video_type: 1 });
  expect((await nativeViews('RNCWebView'))[0].props['mediaPlaybackRequiresUserAction']).toBe(false);
  await open('MainScreen');
  await open('VideoContent', { video_url: `${school.address}/shelf/balloons.mp4`, video_type: 2 });
  expect((await nativeViews('ExpoVideo'))[0].props['nativeControls']).toBe(false);
});

test('the older list asks for the browser, and its filter calls it back', async () => {
  await open('Video');
  await press('Flying our kites');
  await press('Internal Browser');
  if (isIos) expect(lastTab()?.[1]).toMatchObject({ showTitle: true, presentationStyle: 'overFullScreen' });
  else await expectScreen('InAppBrowser');
  await open('Video');
  await press('School Video Filter');
  await press('Grade Video');
  await press('Finish');
  await see('No Video');
});

test('a book is found and reserved', async () => {
  await open('Library');
  await press('Book Reservation Options');
  await fillIn('bear');
  await press('Finish');
  await see('Keyword: bear');
  await press('Reserve');
  await press('I Got It');
  await see('Quota︰1');
});

test('the directory shows both tabs, and the profile opens its links', async () => {
  await open('MemberList');
  await see(school.world.listedPupils[0]!.nameEnglish);
  await press('Teacher');
  await see('No more data');
  await open('SchoolInfo');
  await letTimePass(5000);
  await press('https://maple.school.example');
  expect((isIos ? lastTab() : linking.openURL.mock.lastCall)?.[0]).toBe('https://maple.school.example');
  await letTimePass(500);
  await press('55500100');
  expect(linking.openURL).toHaveBeenLastCalledWith(isIos ? 'tel:5550%200100' : 'tel:5550 0100');
});

test('the camera scans on iOS alone, and the list is shared as a file', async () => {
  const vibrate = jest.spyOn(Vibration, 'vibrate').mockImplementation(() => undefined);
  await open('BarcodeCamera', { displayMode: 'camera', fullscreen: false });
  expect(camera.requestCameraPermission).toHaveBeenCalledTimes(isIos ? 1 : 0);
  expect(runningCameras()).toMatchObject(isIos ? [{ input: { position: 'back' } }] : []);
  if (isIos) {
    act(() => [1, 2].forEach(() => showBarCode('9789620000011')));
    await see('ISBN Inquiry Result');
    await letTimePass(100);
    expect([runningCameras(), vibrate.mock.calls]).toEqual([[], [[500]]]);
    expect(audioPlayers).toMatchObject([{ playing: true }]);
    await press('Add to Export List');
    await see('ISBN Scanner');
  }

  await press('Export List');
  if (!isIos) share.open.mockResolvedValueOnce({ success: true });
  await press('Share');
  await press('No');
  const file = sharedUri();
  expect(file).toMatch(
    new RegExp(`^file://${isIos ? files.folders.documents : files.folders.cache}/LibraryImportList_`),
  );
  expect(existsSync(pathOf(file))).toBe(true);

  share.open.mockRejectedValueOnce(new Error('No app takes it.'));
  await press('Share');
  await see('Fail to share the Excel file.');
  await press('I Got It');
  jest.spyOn(files, 'write').mockRejectedValueOnce(new Error('The phone is full.'));
  await press('Share');
  await see('Fail to generate the Excel file.');
  await press('I Got It');
});
