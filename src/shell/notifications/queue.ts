import { parseJsonArray } from '../../lib/parseJsonArray';
import { serialQueue } from '../../lib/serialQueue';
import { keyValueStore } from '../../platform/keyValueStore';
import { rnLog } from '../../platform/log';
import type { GoogleMessage } from '../../platform/push';
import { storedKeys } from '../storedKeys';
import { fromGoogle, kindOf } from './readPush';

const inTurn = serialQueue();

const read = async () => parseJsonArray<GoogleMessage>(await keyValueStore.getItem(storedKeys.notifications));
const write = (messages: GoogleMessage[]) => keyValueStore.setItem(storedKeys.notifications, JSON.stringify(messages));

/** Keeps an Android message that arrived while nobody looked; the app's next walk over the queue handles it. */
export const storeMessage = (message: GoogleMessage): Promise<void> =>
  inTurn(async () => {
    rnLog('storeBackgroundNotification1');
    await write([...(await read()), message]);
    rnLog('storeBackgroundNotification2');
  }).catch(() => undefined);

const isChat = (message: GoogleMessage) => kindOf(fromGoogle(message).data) === 'chat';

/**
 * Hands over all messages that wait, the oldest first. Class messages are taken out: whoever gets them counts them. When
 * `handle` says that nothing is left to do, the queue is emptied.
 */
export const handleMessages = (handle: (messages: GoogleMessage[]) => 'done' | 'goes on'): Promise<void> =>
  inTurn(async () => {
    const messages = await read();
    await write(handle(messages) === 'done' ? [] : messages.filter((message) => !isChat(message)));
  }).catch(() => undefined);

/** Forgets the Android messages that wait to be handled, except class messages: those stay until they are counted. */
export const emptyNotifications = (): Promise<void> =>
  inTurn(async () => write((await read()).filter(isChat))).catch(() => undefined);
