import type { Id } from '../api';
import { parseJsonArray } from '../lib/parseJsonArray';
import { serialQueue } from '../lib/serialQueue';
import { keyValueStore } from '../platform/keyValueStore';
import { rnLog } from '../platform/log';

/** The albums whose analysis a member has been shown, each as "member id_display id". All members share the list. */
const key = 'AIProcessedAlbumIds';

const inTurn = serialQueue();

/** Null while nothing is stored. */
async function storedEntries(): Promise<unknown[] | null> {
  const text = await keyValueStore.getItem(key).catch(() => null);
  return text === null ? null : parseJsonArray(text);
}

const store = (entries: unknown[]) =>
  keyValueStore.setItem(key, JSON.stringify(entries)).catch((error) => rnLog(key, String(error)));

export const isProcessed = (memberId: Id, displayId: string): Promise<boolean> =>
  inTurn(async () => (await storedEntries())?.includes(`${memberId}_${displayId}`) ?? false);

export const markProcessed = (memberId: Id, displayId: string): Promise<void> =>
  inTurn(async () => store([...((await storedEntries()) ?? []), `${memberId}_${displayId}`]));

export const _removeAIProcessedAlbumIds = (memberId: Id): Promise<void> =>
  inTurn(async () => {
    const entries = await storedEntries();
    if (entries) await store(entries.filter((entry) => !String(entry).startsWith(`${memberId}_`)));
  });
