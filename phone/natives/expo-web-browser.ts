import { expoModule, isIos } from '../support/native';

export const webBrowser = expoModule('ExpoWebBrowser', {
  openBrowserAsync: jest.fn(async (_url: string, _options: object) => ({ type: isIos ? 'cancel' : 'opened' })),
  ...(!isIos && { getCustomTabsSupportingBrowsersAsync: async () => ({ browserPackages: ['example.browser'] }) }),
});
