import type { RootState, ScreenNavigation } from '../shell';
import type { ViewName } from './editor/forms';

/** The page of the password screen that is shown first. */
type FirstView = 'changePassword' | 'forgotPassword1';

/** What the password screen is opened with. It reads the last three; the others name the app and the member. */
const accountEditParams = (root: Readonly<RootState>, view: FirstView) => ({
  appType: root.appType,
  accessToken: root.asyncStorage.access_token,
  region: root.region,
  baseUrl: root.baseUrl,
  languageCode: root.language,
  countryCode: root.language,
  navigateTo: view,
  themeColor: root.themeColor,
  lightThemeColor: '',
  darkThemeColor: '',
  forceKid: false,
  forceParent: false,
  initView: view,
  currentView: view as ViewName,
  initRequired: true,
});

export type AccountEditParams = ReturnType<typeof accountEditParams>;

export const openPasswordPages = (navigation: ScreenNavigation, root: Readonly<RootState>, view: FirstView): void =>
  navigation.navigate('AccountEdit', accountEditParams(root, view));
