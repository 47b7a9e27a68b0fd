import { expoModule } from '../support/native';

export const navigationBar = expoModule(
  'ExpoNavigationBar',
  { setHidden: jest.fn(async (_hidden: boolean) => undefined) },
  'android',
);
