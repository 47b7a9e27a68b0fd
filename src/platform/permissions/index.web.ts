import { phone } from '../browserPhone';
import { playedSystem } from '../browserSetup';
import type { AndroidPermission, Permissions, PermissionStatuses, PermissionStatus } from './types';

export type * from './types';

const statusOf = (permission: AndroidPermission): PermissionStatus =>
  playedSystem === 'ios' ? 'unavailable' : (phone.permissions[permission] ?? 'granted');

const statusesOf = (permissions: AndroidPermission[]): PermissionStatuses =>
  Object.fromEntries(permissions.map((permission) => [permission, statusOf(permission)]));

export const permissions: Permissions = {
  check: async (asked) => statusesOf(asked),
  async request(asked) {
    for (const permission of asked) {
      if (statusOf(permission) === 'denied')
        phone.permissions[permission] = phone.permissionReplies[permission] ?? 'denied';
    }
    return statusesOf(asked);
  },
  async openSettings() {
    phone.openedSettings.push('app');
  },
  notifications: async () => ({ status: phone.notifications, settings: {} }),
  async openNotificationSettings() {
    phone.openedSettings.push('notifications');
  },
};
