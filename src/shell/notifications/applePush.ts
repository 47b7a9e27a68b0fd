import { fillIn } from '../../lib/languages';
import { device } from '../../platform/device';
import { rnLog } from '../../platform/log';
import { nativeEvents } from '../../platform/nativeEvents';
import { push } from '../../platform/push';
import { system } from '../../platform/system';
import type { AppHandle } from '../contract';
import { whenReady } from '../links/whenReady';
import { langPack } from '../texts';
import { goOnWithoutToken, identifyDevice } from './identifyDevice';
import { handleChatEvent } from './receive';
import { beginSetUp, listen } from './setUp';
import { tellNoToken } from './tellNoToken';
import { whenStarted } from './whenStarted';

const { apple } = push;

/** Gets the push token from iOS and listens for notifications; start-up goes on when the device has its identifier. */
export async function setUpApplePush(app: AppHandle, continuation: () => void): Promise<void> {
  const begun = beginSetUp(app);
  listen(nativeEvents.on('onChatRoomNotificationReceived', (payload) => handleChatEvent(app, payload)));
  await begun;

  const identify = identifyDevice(app, continuation);
  const goOnWithoutPush = async () => {
    const { appTitles, appType, language } = app.state;
    const appName = appTitles[appType][language];
    await tellNoToken(app, fillIn(langPack[language].oldIOSNoNotification, { appName }));
    identify(null);
  };
  const isEmulator = await device.isEmulator().catch(() => false);
  if (isEmulator || parseInt(system.version, 10) < 10) return goOnWithoutPush();

  const asked = apple.requestPermission();
  const token = new Promise<void>((arrived, refused) =>
    listen(
      apple.onToken((value) => {
        identify(value);
        arrived();
      }),
      apple.onRegistrationError(refused),
    ),
  );
  listen(
    apple.onNotification((notification) => {
      rnLog('onLocalNotification', notification);
      void whenStarted(app).then(() => app._getLocalNotification(notification));
    }),
  );
  void handleLaunch(app);
  await asked.then(() => goOnWithoutToken(token, identify, () => tellNoToken(app)), goOnWithoutPush);
}

async function handleLaunch(app: AppHandle): Promise<void> {
  const notification = await apple.initialNotification().catch(() => null);
  rnLog('onInit', notification);
  await (notification ? whenReady(app) : whenStarted(app));
  app._getInitialNotification(notification);
}
