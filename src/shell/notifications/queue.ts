import { keyValueStore } from '../../platform/keyValueStore';
import { storedKeys } from '../storedKeys';

/** Forgets the Android messages that wait to be handled. */
export const emptyNotifications = (): Promise<void> =>
  keyValueStore.setItem(storedKeys.notifications, '[]').catch(() => undefined);
