import { expoModule, granted } from '../support/native';

export const pushTokens = expoModule(
  'ExpoPushTokenManager',
  { getDevicePushTokenAsync: jest.fn(async () => 'apple-token') },
  'ios',
);

/** `emit('onDidReceiveNotification', …)` delivers a push. */
export const notifications = expoModule('ExpoNotificationsEmitter', { getLastNotificationResponse: () => null }, 'ios');

/** A push as iOS hands it over: in its list, as it arrives, and in a tap on it. */
export const pushed = (identifier: string, payload: object, date = 0) => ({
  date,
  request: { identifier, content: { data: null }, trigger: { type: 'push', payload } },
});

/** The notification centre: a push's identifier and all that its sender wrote. */
export const presented = new Map<string, object>();
expoModule(
  'ExpoNotificationPresenter',
  {
    getPresentedNotificationsAsync: async () =>
      [...presented].map(([identifier, payload]) => pushed(identifier, payload)),
    dismissNotificationAsync: async (identifier: string) => void presented.delete(identifier),
  },
  'ios',
);
expoModule(
  'ExpoNotificationPermissionsModule',
  { requestPermissionsAsync: async () => granted, getPermissionsAsync: async () => granted },
  'ios',
);
