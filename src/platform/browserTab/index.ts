import {
  getCustomTabsSupportingBrowsersAsync,
  openBrowserAsync,
  type WebBrowserOpenOptions,
  WebBrowserPresentationStyle,
} from 'expo-web-browser';
import { Platform } from 'react-native';
import type { BrowserTab, TabLook } from './types';

export type * from './types';

const fullScreen = {
  presentationStyle: WebBrowserPresentationStyle.OVER_FULL_SCREEN,
  dismissButtonStyle: 'cancel',
  readerMode: false,
} as const;

// The library has no colours for dark mode or high contrast, no height for Android's tab, and always animates.
const looks: Record<TabLook, WebBrowserOpenOptions> = {
  plain: { ...fullScreen, toolbarColor: '#EEEEEE', controlsColor: '#000000' },
  titled: { ...fullScreen, showTitle: true },
  sheet: {
    presentationStyle: WebBrowserPresentationStyle.PAGE_SHEET,
    toolbarColor: Platform.OS === 'ios' ? '#1F2933' : '#2563EB',
    controlsColor: '#F9FAFB',
  },
};

export const browserTab: BrowserTab = {
  async isAvailable() {
    if (Platform.OS === 'ios') return true;
    return (await getCustomTabsSupportingBrowsersAsync()).browserPackages.length > 0;
  },
  async open(url, look = 'plain') {
    await openBrowserAsync(url, looks[look]);
  },
};
