import { parseJsonArray } from '../../lib/parseJsonArray';
import { serialQueue } from '../../lib/serialQueue';
import { keyValueStore } from '../../platform/keyValueStore';
import { rnLog } from '../../platform/log';
import type { GoogleMessage } from '../../platform/push';
import { storedKeys } from '../storedKeys';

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

/** The first message that passes the test; when none does, all have been handled and the queue is emptied. */
export const nextMessage = (test: (message: GoogleMessage) => boolean): Promise<GoogleMessage | undefined> =>
  inTurn(async () => {
    const next = (await read()).find(test);
    if (!next) await write([]);
    return next;
  }).catch(() => undefined);

/** Forgets the Android messages that wait to be handled. */
export const emptyNotifications = (): Promise<void> => inTurn(() => write([])).catch(() => undefined);
