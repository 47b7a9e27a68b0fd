import { phone, signals } from '../browserPhone';
import { toDeliveredNotification, toGoogleMessage, toLaunchNotification } from './sentPush';
import type { ApplePush, GooglePush, Push } from './types';

export type * from './types';

const refusal = () => new Error('This phone gives no push token.');

const apple: ApplePush = {
  async requestPermission() {
    if (!phone.pushIsSilent) setTimeout(() => signals.pushToken.emit(phone.pushToken));
  },
  onToken: (listener) =>
    signals.pushToken.add((token) => {
      if (token !== null) listener(token);
    }),
  onRegistrationError: (listener) =>
    signals.pushToken.add((token) => {
      if (token === null) listener(refusal());
    }),
  onNotification: signals.notification.add,
  initialNotification: async () => phone.launchPush && toLaunchNotification(phone.launchPush),
  delivered: async () => phone.notificationCentre.map(toDeliveredNotification),
  removeDelivered(identifier) {
    const index = phone.notificationCentre.findIndex((push) => toDeliveredNotification(push).identifier === identifier);
    if (index >= 0) phone.removedNotifications.push(...phone.notificationCentre.splice(index, 1));
  },
  setBadge(count) {
    phone.badge = count;
  },
};

const google: GooglePush = {
  async requestPermission() {},
  async registerDevice() {},
  async token() {
    if (phone.pushIsSilent) await new Promise(signals.pushToken.add);
    if (phone.pushToken === null) throw refusal();
    return phone.pushToken;
  },
  onTokenRefresh: apple.onToken,
  onMessage: signals.message.add,
  setBackgroundHandler(handler) {
    signals.backgroundHandler = handler;
  },
  onOpenedApp: signals.openedMessage.add,
  initialMessage: async () => phone.launchPush && toGoogleMessage(phone.launchPush),
};

export const push: Push = { apple, google };
