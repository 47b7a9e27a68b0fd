import type { StatusBarStyle } from 'react-native';
import type { RootState } from '../rootState';

const white = new Set([
  'PreBlank',
  'Blank',
  'Router',
  'BindNavigator',
  'AIConsent',
  'AIUpload',
  'AISetupDone',
  'AIPhotoLibrary',
]);

interface FrameColors {
  /** Around the safe area, and so behind the phone's bars. */
  frame: string;
  /** Of Android's status bar, where Android doesn't draw the app behind it. */
  statusBar: string;
  /** Of the clock and the other signs in the status bar. */
  signs: StatusBarStyle;
}

export function frameColors({
  currentScreen,
  themeColor,
  displayUpdateModal,
}: Pick<RootState, 'currentScreen' | 'themeColor' | 'displayUpdateModal'>): FrameColors {
  const colors = () => {
    if (white.has(currentScreen)) return { frame: '#FFF', statusBar: '#FFF' };
    if (currentScreen === 'AIFaceDetector') return { frame: '#FFF', statusBar: themeColor };
    if (currentScreen === 'PhotoCarousel') return { frame: '#000', statusBar: '#000' };
    if (currentScreen === 'LoginTamsaPlumo') return { frame: '#56C244', statusBar: themeColor };
    return { frame: themeColor, statusBar: themeColor };
  };
  const { frame, statusBar } = colors();
  if (displayUpdateModal) return { frame, statusBar: '#FFF', signs: 'dark-content' };
  return { frame, statusBar, signs: frame === '#FFF' ? 'dark-content' : 'light-content' };
}
