import { expoModule } from '../support/native';

export const navigationBar = expoModule(
  'ExpoNavigationBar',
  {
    setHidden: jest.fn(async (_hidden: boolean) => undefined),
    // Android takes the window away before the app unmounts.
    stopObserving() {
      throw new Error('The current activity is no longer available');
    },
  },
  'android',
);
