import { rnLog } from '../../platform/log';
import type { GoogleMessage } from '../../platform/push';
import { storedList } from '../storedList';
import { storedKeys } from '../storedKeys';
import { fromGoogle, kindOf } from './readPush';

/** A change that fails is dropped. */
const queue = storedList<GoogleMessage>(storedKeys.notifications);

/** Keeps an Android message that arrived while nobody looked; the app's next walk over the queue handles it. */
export async function storeMessage(message: GoogleMessage): Promise<void> {
  rnLog('storeBackgroundNotification1');
  const stored = await queue.change((messages) => [...messages, message]).catch(() => null);
  if (stored) rnLog('storeBackgroundNotification2');
}

const isChat = (message: GoogleMessage) => kindOf(fromGoogle(message).data) === 'chat';

/**
 * Hands over all messages that wait, the oldest first. Class messages are taken out: whoever gets them counts them. When
 * `handle` says that nothing is left to do, the queue is emptied.
 */
export async function handleMessages(handle: (messages: GoogleMessage[]) => 'done' | 'goes on'): Promise<void> {
  const rest = (messages: GoogleMessage[]) =>
    handle(messages) === 'done' ? [] : messages.filter((message) => !isChat(message));
  await queue.change(rest).catch(() => null);
}

/**
 * Forgets the Android messages that wait to be handled, except those that are still due, and class messages: those stay
 * until they are counted.
 */
export async function emptyNotifications(isDue: (message: GoogleMessage) => boolean = () => false): Promise<void> {
  await queue.change((messages) => messages.filter((message) => isChat(message) || isDue(message))).catch(() => null);
}
