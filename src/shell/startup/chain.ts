import { dateText } from '../../lib/dates';
import { isLanguageCode } from '../../lib/languages';
import { parseJsonArray } from '../../lib/parseJsonArray';
import { isRegionCode } from '../../lib/regions';
import { wait } from '../../lib/wait';
import { device } from '../../platform/device';
import { keyValueStore } from '../../platform/keyValueStore';
import { links } from '../../platform/links';
import { splash } from '../../platform/splash';
import { system } from '../../platform/system';
import type { RootAccess } from '../contract';
import { _getNoticeBookmarkAsyncStorage } from '../noticeMarks';
import type { RootState } from '../rootState';
import { loadScreens } from '../routes/screenOf';
import { storedKeys } from '../storedKeys';

/** Learns who this device is and whether the sibling kindergarten app is installed. */
async function meetDevice(root: RootAccess): Promise<void> {
  const identifier = await device.uniqueId().catch(() => '');
  const pureUniqueId = identifier.replace(/["-]/g, '');
  const canOpenTamsaPlumo = await links.canOpen('tamsaplumo://nothing').catch(() => false);
  await root.mergeAsync({
    canOpenTamsaPlumo,
    appStartUpDate: dateText(new Date()),
    pureUniqueId,
    uniqueId: `${system.os}_${pureUniqueId}`,
    deviceId: `${system.os}_please_turn_on_the_notification_${pureUniqueId}`,
  });
}

/** Puts back what the last run of the app left on the device. */
async function restore(root: RootAccess): Promise<void> {
  void _getNoticeBookmarkAsyncStorage(root);
  const read = (key: string) => keyValueStore.getItem(key).catch(() => null);
  const region = await read(storedKeys.region);
  const language = await read(storedKeys.language);
  const chatStore = await read(storedKeys.chatStore);
  const hideCalendar = await read(storedKeys.hideCalendar);
  const restored: Partial<RootState> = {
    chatRoomAsyncStorage: parseJsonArray(chatStore),
    hideCalendar: hideCalendar === 'YES',
  };
  if (isRegionCode(region)) restored.region = region;
  if (isLanguageCode(language)) restored.language = language;
  await root.mergeAsync(restored);
}

/**
 * Takes the app from its first screen to `Router`. `setUpNotifications` ends when the device's push token, or the text
 * that stands for a missing one, is known.
 */
export async function startUp(root: RootAccess, setUpNotifications: () => Promise<void>): Promise<void> {
  await meetDevice(root);
  // Not before the first merge: the first screen is drawn meanwhile.
  const screens = loadScreens();
  await restore(root);
  if (system.os === 'android') await splash.hide().catch(() => undefined);
  await setUpNotifications();

  await wait(550);
  const measured = root.state.safeScreenWidth > 0 && root.state.safeScreenHeight > 0;
  await wait(measured ? 1100 : 1650);
  await screens;
  root.state.navigator?.navigate('Router', {});
}
