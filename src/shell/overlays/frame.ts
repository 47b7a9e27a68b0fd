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

/** The colours behind the phone's bars: of the frame around the safe area, and of Android's status bar. */
export function frameColors({
  currentScreen,
  themeColor,
  displayUpdateModal,
}: Pick<RootState, 'currentScreen' | 'themeColor' | 'displayUpdateModal'>): { frame: string; statusBar: string } {
  const colors = () => {
    if (white.has(currentScreen)) return { frame: '#FFF', statusBar: '#FFF' };
    if (currentScreen === 'AIFaceDetector') return { frame: '#FFF', statusBar: themeColor };
    if (currentScreen === 'PhotoCarousel') return { frame: '#000', statusBar: '#000' };
    if (currentScreen === 'LoginTamsaPlumo') return { frame: '#56C244', statusBar: themeColor };
    return { frame: themeColor, statusBar: themeColor };
  };
  return displayUpdateModal ? { ...colors(), statusBar: '#FFF' } : colors();
}
