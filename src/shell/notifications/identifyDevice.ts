import { wait } from '../../lib/wait';
import { keyValueStore } from '../../platform/keyValueStore';
import { log } from '../../platform/log';
import type { AppHandle, RootAccess } from '../contract';
import { langPack } from '../texts';

/** Tells the back ends that this device gets no push; it differs from device to device. */
const placeholder = (pureUniqueId: string): string =>
  `UNABLE_TO_GET_ANY_MESSAGING_TOKEN_${pureUniqueId}_YOUR_DEVICE_CANNOT_RECEIVE_NOTIFICATION_FOR_THIS_APP`;

/** Takes the device's push token, or null when there is none to be had. */
export type Identify = (token: string | null) => void;

/**
 * Gives the device its identifier, by the first answer about its token, and lets the start go on, once. A token that
 * comes later only takes the identifier's place.
 */
export function identifyDevice(root: RootAccess, goOn: () => void): Identify {
  let deviceId: string | undefined;
  let wentOn = false;

  return (token) => {
    const isFirst = deviceId === undefined;
    if (token === null && !isFirst) return;
    deviceId = token ?? placeholder(root.state.pureUniqueId);
    if (wentOn) root.merge({ deviceId });
    if (!isFirst) return;
    void wait(1500).then(async () => {
      wentOn = true;
      await root.merged({ deviceId: deviceId as string, canInitNavigator: true, currentScreen: 'Blank' });
      goOn();
      log(token === null ? 'The placeholder stands for the push token.' : 'The push token has arrived.');
    });
  };
}

/** A phone that stays silent about its token holds up the start no longer than this. */
const patience = 5000;

/** Sees to it that the start goes on without a token too: a refused one is told to the person first. */
export async function goOnWithoutToken(app: AppHandle, token: Promise<void>, identify: Identify): Promise<void> {
  try {
    await Promise.race([token, wait(patience)]);
  } catch {
    await warnOfSilence(app, langPack[app.state.language].cannotGetToken);
  }
  identify(null);
}

const silencedKey = 'dontRemindNoAPNAgain';

/** Says that no notifications will arrive, unless the person has asked not to be told again. */
export async function warnOfSilence(app: AppHandle, warning: string): Promise<void> {
  const silenced = await keyValueStore.getItem(silencedKey).catch(() => null);
  if (silenced !== null) return;
  const { message, iGotIt, dontRemindNoAPNAgain } = langPack[app.state.language];
  const again = await new Promise<boolean>((answer) =>
    app._alert(message, warning, [
      { text: iGotIt, onPress: () => answer(true) },
      { text: dontRemindNoAPNAgain, onPress: () => answer(false) },
    ]),
  );
  if (!again) await keyValueStore.setItem(silencedKey, 'YES').catch(() => undefined);
}
