import { rnLog } from '../../platform/log';
import { permissions } from '../../platform/permissions';
import type { RootAccess } from '../contract';

/** Learns whether the app may show notifications; a phone that can't be asked counts as one that shows them. */
export async function readNotificationStatus(root: RootAccess): Promise<void> {
  try {
    const { status, settings } = await permissions.notifications();
    rnLog('temp_status', status);
    rnLog('temp_settings', settings);
    root.merge({ notificationStatus: status === 'granted' });
  } catch {
    root.merge({ notificationStatus: true });
  }
}

export const checkNotificationPermission = (): Promise<boolean> =>
  permissions.notifications().then(
    ({ status }) => status === 'granted',
    () => false,
  );

/** Opens the system's page on which the person allows this app's notifications. */
export const goToNotificationSetting = (): Promise<void> =>
  permissions.openNotificationSettings().catch(() => undefined);
