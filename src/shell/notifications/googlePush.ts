import type { AppHandle } from '../contract';
import { wait } from '../../lib/wait';
import { stage } from '../startup/stages';

export async function continueWithoutToken(app: AppHandle, continuation: () => void): Promise<void> {
  await app.merged({ startupDisplay: true });
  await stage(app, 'initNotification');
  await wait(1500);
  await app.merged({ canInitNavigator: true });
  continuation();
}

export const setUpGooglePush = continueWithoutToken;
