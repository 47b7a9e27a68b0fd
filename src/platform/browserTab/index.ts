import { getCustomTabsSupportingBrowsersAsync, openBrowserAsync, WebBrowserPresentationStyle } from 'expo-web-browser';
import { Platform } from 'react-native';
import type { BrowserTab } from './types';

export type * from './types';

export const browserTab: BrowserTab = {
  async isAvailable() {
    if (Platform.OS === 'ios') return true;
    return (await getCustomTabsSupportingBrowsersAsync()).browserPackages.length > 0;
  },
  async open(url) {
    await openBrowserAsync(url, {
      presentationStyle: WebBrowserPresentationStyle.OVER_FULL_SCREEN,
      dismissButtonStyle: 'cancel',
      toolbarColor: '#EEEEEE',
      controlsColor: '#000000',
      readerMode: false,
    });
  },
};
