import { wait } from '../../lib/wait';
import { rnLog } from '../../platform/log';
import { system } from '../../platform/system';
import { registerDevice } from '../account/registerDevice';
import type { RootAccess } from '../contract';

/** Tells the back ends that this device gets no push; it differs from device to device. */
const placeholder = (pureUniqueId: string): string =>
  `UNABLE_TO_GET_ANY_MESSAGING_TOKEN_${pureUniqueId}_YOUR_DEVICE_CANNOT_RECEIVE_NOTIFICATION_FOR_THIS_APP`;

/** Takes the device's push token, or null when there is none to be had. */
export type Identify = (token: string | null) => void;

/**
 * Gives the device its identifier, by the first answer about its token, and lets the start go on, once. A token that
 * comes later takes the identifier's place, and whoever has signed in by then is registered anew.
 */
export function identifyDevice(root: RootAccess, goOn: () => void): Identify {
  let deviceId = '';
  let wentOn = false;

  return (token) => {
    const isFirst = deviceId === '';
    if (!isFirst && (token === null || token === deviceId)) return;
    deviceId = token ?? placeholder(root.state.pureUniqueId);
    if (wentOn) root.merge({ deviceId }, () => void registerDevice(root));
    if (!isFirst) return;
    void wait(1500).then(async () => {
      wentOn = true;
      await root.mergeAsync({ deviceId, canInitNavigator: true, currentScreen: 'Blank' });
      goOn();
      rnLog(token === null ? 'A placeholder stands for the push token.' : 'The push token has arrived.');
    });
  };
}

/** The push services may never report a token or an error. Google's try again by themselves for a while. */
const timeouts = { ios: 5000, android: 30_000 };

/**
 * Sees to it that the start goes on without a token too. A refusal is told to the person: before that, unless it comes
 * later.
 */
export async function goOnWithoutToken(
  token: Promise<void>,
  identify: Identify,
  tellRefusal: () => Promise<void>,
): Promise<void> {
  const told = token.catch(() => 'refused' as const);
  const outcome = await Promise.race([told, wait(timeouts[system.os]).then(() => 'silent' as const)]);
  if (outcome === 'refused') await tellRefusal();
  identify(null);
  if (outcome === 'silent' && (await told) === 'refused') await tellRefusal();
}
