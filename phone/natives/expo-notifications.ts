import { expoModule, granted } from '../support/native';

export const pushTokens = expoModule(
  'ExpoPushTokenManager',
  { getDevicePushTokenAsync: jest.fn(async () => 'apple-token') },
  'ios',
);

/** `emit('onDidReceiveNotification', …)` delivers a push. */
export const notifications = expoModule('ExpoNotificationsEmitter', { getLastNotificationResponse: () => null }, 'ios');

expoModule(
  'ExpoNotificationPresenter',
  { getPresentedNotificationsAsync: async () => [], dismissAllNotificationsAsync: async () => undefined },
  'ios',
);
expoModule(
  'ExpoNotificationPermissionsModule',
  { requestPermissionsAsync: async () => granted, getPermissionsAsync: async () => granted },
  'ios',
);
