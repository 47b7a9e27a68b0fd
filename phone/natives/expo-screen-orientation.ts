import { expoModule } from '../support/native';

const portraitUp = 1;

expoModule('ExpoScreenOrientation', {
  lockAsync: jest.fn(async (_lock: number) => undefined),
  getOrientationAsync: async () => portraitUp,
});
