import { act, fireEvent, screen } from '@testing-library/react-native';
import { existsSync } from 'node:fs';
import { PixelRatio, StyleSheet, type ViewStyle } from 'react-native';
import { ResumableZoom } from 'react-native-zoom-toolkit';
import type { ReactTestInstance } from 'react-test-renderer';
import { mail } from '../src/platform/mail';
import { wheelRowHeight } from '../src/ui/WheelColumn';
import { audioPlayers } from './natives/expo-audio';
import { mailComposer } from './natives/expo-mail-composer';
import { galleryAccess, savedAssets } from './natives/expo-media-library';
import { videoPlayers } from './natives/expo-video';
import { linking, setAppState } from './natives/react-native';
import { sharedUri } from './natives/react-native-share';
import { fillIn, letTimePass, nativeViews, open, pathOf, press, school, see, setUpApp } from './support';
import { isIos } from './support/native';

setUpApp();

const shelf = (name: string) => `${school.address}/shelf/${name}`;

test('a picture is downloaded for the share sheet', async () => {
  await open('ImageViewerWithDownload', { imageUrl: shelf('kite.jpg') });
  await nativeViews('ExpoImage');
  await press('Share');
  expect(sharedUri()).toMatch(/kite\.jpg$/);
  if (isIos) await press('I Got It');
});

test('a photo gets more pixels than fit the screen once it is enlarged', async () => {
  const pixels = async () => {
    const styleOf = (view: ReactTestInstance) => (StyleSheet.flatten(view.props['style']) ?? {}) as ViewStyle;
    let view: ReactTestInstance = (await nativeViews('ExpoImage'))[0];
    while (typeof styleOf(view).width !== 'number') view = view.parent!;
    const { width, height } = styleOf(view);
    return Number(width) * Number(height) * PixelRatio.get() ** 2;
  };
  await open('ImageViewerWithDownload', { imageUrl: shelf('kite.jpg') });
  expect(await pixels()).toBeLessThan(5e6);
  await act(async () => screen.UNSAFE_getByType(ResumableZoom).props.onPinchStart?.({} as never));
  expect(await pixels()).toBeCloseTo(16e6, -1);
});

test('a PDF file is shown from a local copy', async () => {
  await open('PDFViewer', { pdfUrl: shelf('timetable.pdf') });
  const [view] = await nativeViews('RNPDFPdfView');
  expect(existsSync(pathOf(view.props['path']))).toBe(true);
});

test('the photos side by side are saved to the gallery, also one that a notice holds as a data url', async () => {
  const photos = [shelf('kite.jpg'), 'data:image/png;base64,iVBORw0KGgo/'];
  await open('GroupChatPhotoCarousel', { photos, activeIndex: 0, isDownload: true });
  await nativeViews('ExpoImage');
  await press('Save');
  await see('The file(s) is/are saved.');
  await press('I Got It');
  expect(savedAssets.map(({ uri }) => uri.slice(-4))).toEqual(['.jpg', '.png']);

  Object.assign(galleryAccess, { full: 'none', adding: 'none' });
  await press('Save');
  await see(/"Photo Library" function requires/);
  await press('Go App Setting');
  expect(linking.openSettings).toHaveBeenCalled();
  Object.assign(galleryAccess, { full: 'all', adding: 'all' });
});

test('a video reaches the player', async () => {
  const videos = [shelf('balloons.mp4')];
  await open('GroupChatVideoPlayer', { videos, streamingVideos: [], isDownload: false, skipDownload: true });
  await nativeViews('ExpoVideo');
  expect(JSON.stringify(videoPlayers.at(-1)?.source)).toContain('balloons.mp4');
});

test('a photo or a PDF file that fails is loaded again', async () => {
  await open('ImageViewerWithDownload', { imageUrl: shelf('kite.jpg') });
  fireEvent((await nativeViews('ExpoImage'))[0], 'error', { nativeEvent: { error: 'No connection' } });
  await see(/The photo could not be loaded/);
  await press('Try Again');
  await nativeViews('ExpoImage');

  await open('PDFViewer', { pdfUrl: shelf('timetable.pdf') });
  fireEvent((await nativeViews('RNPDFPdfView'))[0], 'change', { nativeEvent: { message: 'error|No PDF' } });
  await see(/The file could not be loaded/);
  await press('Try Again');
  await nativeViews('RNPDFPdfView');
});

async function openVideo() {
  await open('AVPlayerWithDownload', { videos: [shelf('balloons.mp4')], streamingVideos: [] });
  await nativeViews('ExpoVideo');
  return videoPlayers.at(-1)!;
}

test('a stream that breaks goes on where it was, also after a retry that fails', async () => {
  const player = await openVideo();
  player.currentTime = 95;
  await act(async () => player.emit('statusChange', { status: 'error' }));
  if (isIos) await act(async () => player.emit('sourceLoad', { duration: NaN }));
  player.currentTime = 0;
  await act(async () => player.emit('statusChange', { status: 'error' }));
  await act(async () => player.emit('sourceLoad', { duration: 180 }));
  expect([player.currentTime, player.playing]).toEqual([95, true]);
});

test('a stream that stays broken says so, and goes on where it was once it is tried again', async () => {
  const player = await openVideo();
  await act(async () => player.emit('timeUpdate', { currentTime: 95 }));
  for (let failures = 0; failures < 4; failures += 1) {
    await act(async () => player.emit('statusChange', { status: 'error' }));
  }
  await see(/The file could not be loaded/);
  await press('Try Again');
  await nativeViews('ExpoVideo');
  const next = videoPlayers.at(-1)!;
  await act(async () => next.emit('sourceLoad', { duration: 180 }));
  expect([next.currentTime, next.playing]).toEqual([95, true]);
});

test('a video ends only once it has loaded: Android also reports the end of an empty player', async () => {
  const player = await openVideo();
  await act(async () => player.emit('playToEnd'));
  await act(async () => player.emit('sourceLoad', { duration: 180 }));
  await letTimePass(1000);
  expect(player.playing).toBe(true);
  await act(async () => player.emit('playToEnd'));
  expect(player.playing).toBe(false);
});

test("without the system's controls, a video waits while the app is inactive and goes on afterwards", async () => {
  const player = await openVideo();
  await act(async () => setAppState('inactive'));
  const playedMeanwhile = player.playing;
  // What the library does in the background.
  player.pause();
  await act(async () => setAppState('active'));
  await letTimePass(10_000);
  expect([playedMeanwhile, player.playing]).toEqual([!isIos, isIos]);
});

test('a web page opens in the app', async () => {
  await open('InAppBrowser', { url: `${school.address}/mailbox`, title: '' });
  const [view] = await nativeViews('RNCWebView');
  const url: string = view.props['newSource'].uri;
  expect(url).toBe(`${school.address}/mailbox`);
  expect(view.props['incognito']).toBe(isIos);

  const finish = (title: string | null) =>
    fireEvent(view, 'loadingFinish', { nativeEvent: { url, title, loading: false, canGoBack: false } });
  // What Android reports of a page that can't be loaded, and of one without a title.
  for (const title of [null, url.replace('http://', '')]) finish(title);
  await see('In-App Browser');
  finish('Letters');
  await see('Letters');
});

const failToLoad = (view: Parameters<typeof fireEvent>[0], url: string) =>
  fireEvent(view, 'loadingError', {
    nativeEvent: { url, code: -2, description: 'No connection' },
    persist() {},
    isDefaultPrevented: () => false,
  });

test('a web page that fails to load leaves its query out of the log', async () => {
  const url = `${school.address}/mailbox?key=hush`;
  await open('InAppBrowser', { url, title: '' });
  const [view] = await nativeViews('RNCWebView');
  const log = jest.spyOn(console, 'info').mockClear();
  failToLoad(view, url);
  expect(log.mock.calls.join()).toContain('/mailbox');
  expect(log.mock.calls.join()).not.toContain('hush');
});

test('a video is downloaded first, and its copy reaches the player', async () => {
  await open('AVPlayerWithDownload', { videos: [shelf('balloons.mp4')], streamingVideos: [], skipDownload: false });
  await press('Yes, download it first.');
  await nativeViews('ExpoVideo');
  const { uri } = videoPlayers.at(-1)?.source as { uri: string };
  expect(uri).toMatch(/^file:.*BALLOONSMP4\.mp4$/);
  expect(existsSync(pathOf(uri))).toBe(true);
});

test('an agreement page does not bounce, and can be tried again', async () => {
  const url = `${school.address}/agreement/zurerazirad_privacy_english.html`;
  await open('UserAgreement', { url, title: 'Privacy Policy' });
  const [view] = await nativeViews('RNCWebView');
  expect(view.props).toMatchObject({ newSource: { uri: url }, bounces: false, overScrollMode: 'never' });
  expect(view.props['pullToRefreshEnabled']).toBe(false);

  failToLoad(view, url);
  await see(/^The page could not be loaded/);
  await press('Try Again');
  expect(screen.queryByText('Try Again')).toBeNull();
});

test('support is called, and written to', async () => {
  await open('Support', { fullscreen: false, appName: 'ZURERAZIRAD', supportType: 'postlogin' });
  linking.canOpenURL.mockResolvedValue(true);
  await press('Call our Customer Service');
  expect(linking.openURL).toHaveBeenLastCalledWith(isIos ? 'tel:+852%200000%201111' : 'tel:+852 0000 1111');

  await press('Email to our Customer Service');
  await fillIn('Lok Yi', 'Maple Lane', '91234567');
  await press('Select Issue Category');
  // A screen reader finds one value there, and not the rows that a finger turns.
  const rows = screen.getAllByLabelText('Please Select', { includeHiddenElements: true }).at(-1)!;
  fireEvent.scroll(rows, { nativeEvent: { contentOffset: { y: 3 * wheelRowHeight } } });
  const wheel = screen.getByRole('adjustable', { name: 'Please Select' });
  fireEvent(wheel, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  await press('Done');
  await press('Next Step');
  expect(mailComposer.composeAsync.mock.lastCall?.[0]).toMatchObject({
    recipients: ['support.hk@school.example'],
    subject: expect.stringContaining('(TF_POS_4)'),
    isHtml: false,
  });
  expect(screen.queryByText(/The email is sent/) !== null).toBe(isIos);
  if (isIos) await press('I Got It');
});

test('a mail that iOS fails to send is told apart from a composer that does not start', async () => {
  const email = { to: ['support@school.example'], subject: '', body: '' };
  const failure = (code: string) => Object.assign(new Error(code), { code });
  mailComposer.composeAsync.mockRejectedValueOnce(failure('ERR_SENDING_FAILED'));
  expect(await mail.compose(email)).toBe('error');
  mailComposer.composeAsync.mockRejectedValueOnce(failure('ERR_CANNOT_SEND_MAIL'));
  await expect(mail.compose(email)).rejects.toThrow();
});

test('a voice clip is recorded, played and shared', async () => {
  await open('VoiceRecorder', { courseId: 1, resourceId: 2, userId: 3, resourceTitle: 'The Kite' });
  await press('Start');
  await letTimePass(2000);
  await press('Stop');
  await see('00:02');
  await press('Play');
  expect(audioPlayers.at(-1)).toMatchObject({
    playing: true,
    source: { uri: expect.stringMatching(/_myvoice\.mp4$/) },
  });
  // Only a responder that returns true keeps Android's scroll views from taking the drag over.
  const { onResponderGrant } = screen.getByRole('adjustable').props;
  act(() => expect(onResponderGrant({ nativeEvent: { locationX: 0, pageX: 0 } })).toBe(true));
  await press('Share');
  expect(sharedUri()).toMatch(/_forSharing\.mp3$/);
});
