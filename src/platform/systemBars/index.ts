import { addVisibilityListener, NavigationBar } from 'expo-navigation-bar';
import { Platform, StatusBar } from 'react-native';
import type { SystemBars } from './types';

export type * from './types';

/** Android's flag for a hidden status bar. */
const statusBarHidden = 4;

const android: SystemBars = {
  onChange(listener) {
    const subscription = addVisibilityListener(({ visibility, rawVisibility }) =>
      listener({ statusBar: (rawVisibility & statusBarHidden) === 0, navigationBar: visibility === 'visible' }),
    );
    return () => {
      try {
        subscription.remove();
      } catch {
        // The window is gone already, and the listener with it.
      }
    };
  },
  setMode(mode) {
    const hidden = mode === 'FullSticky';
    StatusBar.setHidden(hidden);
    NavigationBar.setHidden(hidden);
  },
};

export const systemBars: SystemBars = Platform.OS === 'android' ? android : { onChange: () => () => {}, setMode() {} };
