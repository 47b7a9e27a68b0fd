import { appLifeCycle } from '../../platform/appState';
import { rnLog } from '../../platform/log';
import { push } from '../../platform/push';
import { system } from '../../platform/system';
import type { AppHandle } from '../contract';
import { whenReady } from '../links/whenReady';
import { goOnWithoutToken, identifyDevice } from './identifyDevice';
import { storeMessage } from './queue';
import { handleTapped } from './receive';
import { beginSetUp, listen } from './setUp';
import { tellNoToken } from './tellNoToken';
import { notificationDelay, whenStarted } from './whenStarted';

const { google } = push;

/**
 * Keeps the messages that arrive while the app isn't looked at. The program's entry calls this: Android may start the
 * scripts for a single message, without any screen.
 */
export function keepBackgroundMessages(): void {
  if (system.os !== 'android') return;
  google.setBackgroundHandler(async (message) => {
    rnLog('onBackgroundMessage', message);
    await storeMessage(message);
  });
}

/** Gets the push token from Android and listens for messages; start-up goes on when the device has its identifier. */
export async function setUpGooglePush(app: AppHandle, continuation: () => void): Promise<void> {
  await beginSetUp(app);
  const identify = identifyDevice(app, continuation);
  await google.requestPermission().catch(() => undefined);
  await google.registerDevice().catch(() => rnLog('Fail to register device for remote message.'));
  let isRefused = false;
  const take = (token: string) => {
    isRefused = false;
    identify(token);
  };
  const token = google.token().then(take);
  token.catch((error) => {
    rnLog('Error to get fcm token', error);
    isRefused = true;
  });
  void goOnWithoutToken(token, identify, () => tellNoToken(app));

  listen(
    google.onTokenRefresh((later) => {
      if (isRefused) take(later);
      else rnLog('The push token has changed; it holds from the next start.');
    }),
    // Google refuses a token on a poor connection, too, and then seldom tries again.
    appLifeCycle.onChange((state) => {
      if (isRefused && state === 'active') google.token().then(take, () => undefined);
    }),
    google.onMessage((message) => {
      rnLog('onMessage', message);
      if (app.state.appState === 'active') void whenStarted(app).then(() => app._getLocalNotification(message));
      else app._storeBackgroundNotification(message);
    }),
    google.onOpenedApp((message) => {
      rnLog('onOpenedApp', message);
      void whenStarted(app).then(() => (message ? handleTapped(app, message) : app._getDeliveredNotification()));
    }),
  );
  await handleLaunch(app);
}

async function handleLaunch(app: AppHandle): Promise<void> {
  const message = await google.initialMessage().catch(() => null);
  rnLog('onInit', message);
  rnLog('onInit', notificationDelay(app.state));
  await (message ? whenReady(app) : whenStarted(app));
  if (message) handleTapped(app, message);
  else app._getDeliveredNotification();
}
