import type * as Library from 'expo-notifications';
import { listeners } from '../../lib/listeners';
import type { AppleNotification, ApplePush } from './types';

/** Loaded on iOS alone: Android's build leaves the library out. */
const library = () => require('expo-notifications') as typeof Library;

const tokens = listeners<string>();
const errors = listeners<unknown>();

/** All that the sender wrote: its own fields and the `aps` record. */
function payloadOf({ request }: Library.Notification): Record<string, unknown> {
  const { trigger, content } = request;
  return (trigger && 'payload' in trigger && trigger.payload) || content.data || {};
}

let registration: Promise<void> | null = null;

/** Offline, iOS answers only when the connection is back, however long that takes. */
async function register(): Promise<void> {
  try {
    const { data } = await library().getDevicePushTokenAsync();
    tokens.emit(String(data));
  } catch (error) {
    errors.emit(error);
  }
}

const alertIn = (payload: Record<string, unknown>) => (payload['aps'] as { alert?: unknown } | undefined)?.alert;

/** A push that replaces an earlier one has its identifier, but a date of its own. */
const identityOf = ({ date, request }: Library.Notification) => `${request.identifier} ${date}`;

const toNotification = (notification: Library.Notification): AppleNotification => {
  const data = payloadOf(notification);
  return { identity: identityOf(notification), alert: alertIn(data), data };
};

/** A tap arrives as an event and is also kept as the last response: it is handled once. */
const takenTaps = new Set<string>();
function take(response: Library.NotificationResponse | null): AppleNotification | null {
  if (!response) return null;
  const notification = { ...toNotification(response.notification), isTapped: true };
  if (takenTaps.has(notification.identity)) return null;
  takenTaps.add(notification.identity);
  return notification;
}

export const apple: ApplePush = {
  async requestPermission() {
    const ios = { allowAlert: true, allowBadge: true, allowSound: true };
    await library().requestPermissionsAsync({ ios });
    // iOS issues a token whether or not the permission was granted.
    registration ??= register().finally(() => {
      registration = null;
    });
  },
  onToken: tokens.add,
  onRegistrationError: errors.add,
  onNotification(listener) {
    const received = library().addNotificationReceivedListener((notification) =>
      listener(toNotification(notification)),
    );
    const tapped = library().addNotificationResponseReceivedListener((response) => {
      const notification = take(response);
      if (notification) listener(notification);
    });
    return () => {
      received.remove();
      tapped.remove();
    };
  },
  async initialNotification() {
    const notification = take(library().getLastNotificationResponse());
    if (!notification) return null;
    const data = { ...notification.data };
    delete data['aps'];
    return { ...notification, data };
  },
  async delivered() {
    const notifications = await library().getPresentedNotificationsAsync();
    return notifications.map((notification) => ({
      identity: identityOf(notification),
      identifier: notification.request.identifier,
      userInfo: payloadOf(notification),
    }));
  },
  removeDelivered(identifier) {
    library()
      .dismissNotificationAsync(identifier)
      .catch(() => {});
  },
  setBadge(count) {
    library()
      .setBadgeCountAsync(count)
      .catch(() => {});
  },
};
