import type * as Library from '@react-native-firebase/messaging';
import type * as PermissionLibrary from 'react-native-permissions';
import type { GooglePush } from './types';

/** Loaded on Android alone: iOS's build leaves the libraries out. */
const library = () => require('@react-native-firebase/messaging') as typeof Library;
const service = () => library().getMessaging();
const permissionLibrary = () => require('react-native-permissions') as typeof PermissionLibrary;

export const google: GooglePush = {
  async requestPermission() {
    await permissionLibrary().requestNotifications(['alert', 'sound']);
  },
  registerDevice: async () => library().registerDeviceForRemoteMessages(service()),
  token: async () => library().getToken(service()),
  onTokenRefresh: (listener) => library().onTokenRefresh(service(), listener),
  onMessage: (listener) => library().onMessage(service(), listener),
  setBackgroundHandler: (handler) => library().setBackgroundMessageHandler(service(), handler),
  onOpenedApp: (listener) => library().onNotificationOpenedApp(service(), listener),
  initialMessage: async () => library().getInitialNotification(service()),
};
