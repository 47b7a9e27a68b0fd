import type * as AppleLibrary from 'expo-notifications';
import { Linking, Platform } from 'react-native';
import type * as AndroidLibrary from 'react-native-permissions';
import { serialQueue } from '../../lib/serialQueue';
import { promptWithFallback } from '../promptWithFallback';
import type { AndroidPermission, PermissionStatuses, Permissions, PermissionStatus } from './types';

export type * from './types';

// Each system loads its own library alone, and each build holds only that one's native part.
const android = () => require('react-native-permissions') as typeof AndroidLibrary;
const apple = () => require('expo-notifications') as typeof AppleLibrary;

type Ask = 'checkMultiple' | 'requestMultiple';

async function ask(how: Ask, asked: AndroidPermission[]): Promise<PermissionStatuses> {
  if (Platform.OS === 'ios') return Object.fromEntries(asked.map((permission) => [permission, 'unavailable']));
  const { PERMISSIONS, [how]: askFor } = android();
  const statuses = await askFor(asked.map((permission) => PERMISSIONS.ANDROID[permission]));
  return Object.fromEntries(
    asked.map((permission) => {
      const status = statuses[PERMISSIONS.ANDROID[permission]];
      return [permission, status === 'limited' ? 'granted' : status];
    }),
  );
}

/** Android refuses at once what is asked for while another prompt is open, as after a double tap. */
const inTurn = serialQueue();

async function appleNotifications(): Promise<{ status: PermissionStatus; settings: unknown }> {
  const { granted, canAskAgain, ios } = await apple().getPermissionsAsync();
  return { status: granted ? 'granted' : canAskAgain ? 'denied' : 'blocked', settings: ios };
}

async function androidNotifications(): Promise<{ status: PermissionStatus; settings: unknown }> {
  const { status, settings } = await android().checkNotifications();
  return { status: status === 'limited' ? 'granted' : status, settings };
}

export const permissions: Permissions = {
  check: (asked) => ask('checkMultiple', asked),
  request: (asked) =>
    inTurn(() => promptWithFallback(ask('requestMultiple', asked), () => ask('checkMultiple', asked))),
  openSettings: () => Linking.openSettings(),
  notifications: Platform.OS === 'ios' ? appleNotifications : androidNotifications,
  openNotificationSettings: () =>
    Platform.OS === 'ios' ? Linking.openSettings() : android().openSettings('notifications'),
};
