import { parseJsonArray } from '../../lib/parseJsonArray';
import { serialQueue } from '../../lib/serialQueue';
import { keyValueStore } from '../../platform/keyValueStore';
import type { BookVolume } from './volume';

const key = 'zurerAziradBookImportList';

const inTurn = serialQueue();

const stored = async () => parseJsonArray<BookVolume>(await keyValueStore.getItem(key));

/** The books that wait for their export, kept on the device. A change returns the new list, or null when it failed. */
export const importList = {
  read: (): Promise<BookVolume[]> => inTurn(stored).catch(() => []),

  add: (volume: BookVolume): Promise<BookVolume[] | null> =>
    inTurn(async () => {
      const volumes = [...(await stored()), volume];
      await keyValueStore.setItem(key, JSON.stringify(volumes));
      return volumes;
    }).catch(() => null),

  empty: (): Promise<BookVolume[] | null> =>
    inTurn(async () => {
      await keyValueStore.setItem(key, '');
      return [];
    }).catch(() => null),
};
