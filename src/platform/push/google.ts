import type * as Library from '@react-native-firebase/messaging';
import type { GooglePush } from './types';

/** Loaded on Android alone: iOS's build leaves the library out. */
const library = () => require('@react-native-firebase/messaging') as typeof Library;
const service = () => library().getMessaging();

export const google: GooglePush = {
  async requestPermission() {
    await library().requestPermission(service());
  },
  registerDevice: () => library().registerDeviceForRemoteMessages(service()),
  token: () => library().getToken(service()),
  onTokenRefresh: (listener) => library().onTokenRefresh(service(), listener),
  onMessage: (listener) => library().onMessage(service(), listener),
  setBackgroundHandler: (handler) => library().setBackgroundMessageHandler(service(), handler),
  onOpenedApp: (listener) => library().onNotificationOpenedApp(service(), listener),
  initialMessage: () => library().getInitialNotification(service()),
};
