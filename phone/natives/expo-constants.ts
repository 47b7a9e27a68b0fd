import { sampleSettings } from '../../settings/sample';

/** What `app.config.ts` builds in. The school's host is filled in before the app loads. */
export const extra = { settings: sampleSettings, schoolHost: '' };

jest.doMock('expo-constants', () => ({
  ...jest.requireActual('expo-constants'),
  __esModule: true,
  default: { expoConfig: { extra } },
}));
