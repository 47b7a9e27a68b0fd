import type { AppHandle } from '../contract';
import { continueWithoutToken } from './googlePush';

export const setUpApplePush = (app: AppHandle, continuation: () => void): Promise<void> =>
  continueWithoutToken(app, continuation);
