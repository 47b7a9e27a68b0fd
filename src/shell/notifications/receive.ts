import type { AppleNotification, GoogleMessage } from '../../platform/push';
import { push } from '../../platform/push';
import { system } from '../../platform/system';
import type { AppHandle } from '../contract';
import type { ChatPushData } from '../records';
import { langPack } from '../texts';
import { handleChatPush } from './chatPush';
import { handlePush } from './handlePush';
import { clearDelivered } from './prompt';
import { nextMessage } from './queue';
import { alertIn, fromApple, fromGoogle, isEmpty, type ReceivedPush } from './readPush';

// What was handled in this run of the app. Android may open several windows in one run, each with a new root component,
// and hands the notification that was tapped last to each.
const displayedIOSMessages = new Set<string>();
const displayedAndroidMessages = new Set<string>();

/** True the first time. */
function isNew(handled: Set<string>, identity: string): boolean {
  if (handled.has(identity)) return false;
  handled.add(identity);
  return true;
}

const isNewMessage = (message: GoogleMessage): boolean =>
  isNew(displayedAndroidMessages, message.messageId ?? JSON.stringify(message));

const readApple = (app: AppHandle, alert: unknown, data: ReceivedPush['data'] | undefined): ReceivedPush =>
  fromApple(alert, data, langPack[app.state.language].pushNotification);

const handle = (app: AppHandle, received: ReceivedPush): void => {
  if (!isEmpty(received)) handlePush(app, received);
};

/** The notification with which iOS started the app. */
export function handleInitial(app: AppHandle, notification: AppleNotification | null): void {
  if (!notification) return app._getDeliveredNotification();
  handle(app, readApple(app, notification.alert, notification.data));
}

/** A notification while the app runs; on Android also the one that started it. */
export function handleLocal(app: AppHandle, notification: AppleNotification | GoogleMessage): void {
  if (system.os === 'ios') {
    const { data } = notification;
    if (!isNew(displayedIOSMessages, JSON.stringify(notification))) return;
    return handle(app, readApple(app, alertIn(data), data));
  }
  const message = notification as GoogleMessage;
  if (isNewMessage(message)) handle(app, fromGoogle(message));
  else app._getDeliveredNotification();
}

/** The oldest notification that piled up while the app was away and wasn't handled yet, and no more than that one. */
export const handleDelivered = (app: AppHandle): Promise<void> =>
  system.os === 'ios' ? handleNotificationCentre(app) : handleQueue(app);

async function handleNotificationCentre(app: AppHandle): Promise<void> {
  const delivered = await push.apple.delivered().catch(() => null);
  if (!delivered || (delivered.length > 0 && app.state.apnAlertIsShown)) return;
  for (const entry of delivered) {
    const received = readApple(app, alertIn(entry.userInfo), entry.userInfo);
    if (isEmpty(received) || !isNew(displayedIOSMessages, JSON.stringify(entry))) continue;
    return handlePush(app, received);
  }
  clearDelivered(app);
}

async function handleQueue(app: AppHandle): Promise<void> {
  const message = await nextMessage((stored) => !isEmpty(fromGoogle(stored)) && isNewMessage(stored));
  if (message) handlePush(app, fromGoogle(message));
}

/** A chat push that iOS hands over by itself: the record or its JSON text. */
export function handleChatEvent(app: AppHandle, payload: unknown): void {
  let record = payload;
  if (typeof payload === 'string') {
    try {
      record = JSON.parse(payload);
    } catch {
      return;
    }
  }
  if (typeof record !== 'object' || record === null) return;
  const data = record as ChatPushData;
  handleChatPush(app, { title: data.title ?? '', body: data.body ?? '', data });
}
