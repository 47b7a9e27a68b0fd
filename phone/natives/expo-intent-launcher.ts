import { expoModule } from '../support/native';

const resultOk = -1;

export const intentLauncher = expoModule(
  'ExpoIntentLauncher',
  { startActivity: jest.fn(async (_action: string, _params: object) => ({ resultCode: resultOk })) },
  'android',
);
