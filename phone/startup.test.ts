import { Dimensions, StatusBar } from 'react-native';
import { dependencies } from '../package.json';
import { password } from '../school/world/accounts';
import { secrets } from './natives/expo-secure-store';
import { openLink } from './natives/react-native';
import { messaging } from './natives/react-native-firebase';
import { networking } from './natives/react-native-networking';
import {
  act,
  app,
  expectScreen,
  fillIn,
  isIos,
  letTimePass,
  mount,
  press,
  school,
  screen,
  see,
  setUpApp,
} from './support';
import { emit } from './support/native';

setUpApp({ situation: 'notice with every question type', signedIn: false });

/** What the frame, the sign-in and the home screen need, on one system or on both. */
const neededAtStartUp = `
  @expo/vector-icons @noble/hashes @react-native-async-storage/async-storage @react-native-firebase/app
  @react-native-firebase/messaging @react-navigation/native @react-navigation/stack expo expo-application expo-asset
  expo-constants expo-device expo-font expo-image expo-navigation-bar expo-network expo-notifications expo-screen-orientation
  expo-secure-store expo-splash-screen react react-native react-native-blob-util react-native-gesture-handler
  react-native-keyboard-controller react-native-permissions react-native-reanimated react-native-safe-area-context
  react-native-screens react-native-shared-group-preferences react-native-worklets
`.split(/\s+/);

function isLoaded(library: string): boolean {
  try {
    return require.resolve(library) in require.cache;
  } catch {
    // A package without a main file.
    return false;
  }
}

const loadedBesides = () =>
  Object.keys(dependencies).filter((name) => !neededAtStartUp.includes(name) && isLoaded(name));

test('a new installation goes from start-up through the sign-in and the list to a notice', async () => {
  await fillIn(school.who, password);
  expect(networking.clearCookies).not.toHaveBeenCalled();
  await press('登入');
  expect(networking.clearCookies).toHaveBeenCalledTimes(1);
  await expectScreen('MainScreen');
  expect(secrets.get('zurerAziradToken')).toBeTruthy();
  expect(JSON.stringify(school.received)).toContain(isIos ? 'apple-token' : 'google-token');
  expect(loadedBesides()).toEqual([]);

  await press(/^通告/);
  await expectScreen('NewNoticeList');
  await press(school.world.notices[0]!.title.zh);
  await expectScreen('NewNoticeContent');
  expect(screen.getByTestId('question-1')).toBeTruthy();
  expect(loadedBesides()).toContain('react-native-webview');
});

/** Android ends the last window before or after it opens the next one. */
test.each(['before', 'after'])('the app starts again when its last window ends %s the new one opens', async (order) => {
  const tapped = { messageId: order, notification: { title: 'Swimming', body: 'Bring a towel' } };
  if (!isIos) {
    act(() => emit('rnfb_messaging_notification_opened', tapped));
    await press('我知道了');
    messaging.getInitialNotification.mockResolvedValueOnce(tapped);
  }
  act(() => app._alert('Left open', 'Before the new window', []));
  await see('Left open');
  jest.spyOn(secrets, 'get').mockImplementationOnce(() => {
    throw new Error('Keystore operation failed');
  });
  const endLast = screen.unmount;
  if (order === 'before') endLast();
  mount();
  if (order === 'after') endLast();
  await expectScreen('MainScreen');
  expect(screen.queryByText('Left open')).toBeNull();
  expect(screen.queryByText('Swimming')).toBeNull();
  act(() => openLink('zurerazirad://replyfromtamsaplumo?token=none'));
  const message = await see(/有效的內聯網登入帳號/);
  expect(screen.getAllByText(message.props['children'], { includeHiddenElements: true })).toHaveLength(1);
});

test('the white screen leads back to the first one, and the status bar can be read on both grounds', async () => {
  const signs = () => screen.UNSAFE_getByType(StatusBar).props.barStyle;
  expect(signs()).toBe('light-content');
  act(() => app.merge({ displayUpdateModal: true }));
  expect(signs()).toBe('dark-content');
  act(() => app.merge({ displayUpdateModal: false }));
  act(() => app.state.navigator?.navigate('PreBlank'));
  await expectScreen('Blank');
  expect(signs()).toBe('dark-content');
});

test('a new window goes by its own size, which Android tells only after the first layout', async () => {
  const before = { window: Dimensions.get('window'), screen: Dimensions.get('screen') };
  const larger = { ...before.window, width: before.window.width / 2, height: before.window.height / 2 };
  screen.unmount();
  mount();
  await letTimePass(250);
  act(() => Dimensions.set({ window: larger, screen: larger }));
  await expectScreen('MainScreen');
  expect(app.state).toMatchObject({ screenWidth: larger.width, screenHeight: larger.height });
  act(() => Dimensions.set(before));
});
