import { expoModule } from '../support/native';

const portraitUp = 1;

export const screenOrientation = expoModule('ExpoScreenOrientation', {
  lockAsync: jest.fn(async (_lock: number) => undefined),
  getOrientationAsync: async () => portraitUp,
});
