import { parseJsonArray } from '../lib/parseJsonArray';
import { serialQueue } from '../lib/serialQueue';
import { keyValueStore } from '../platform/keyValueStore';

/**
 * A list that is kept on the device, as JSON under one key. Each change starts when the one before has ended. A change
 * rejects when the store fails; the list is then as it was.
 */
export function storedList<Entry>(key: string) {
  const inTurn = serialQueue();
  const get = async () => parseJsonArray<Entry>(await keyValueStore.getItem(key));
  return {
    /** Empty when it can't be read. */
    read: (): Promise<Entry[]> => inTurn(get).catch(() => []),

    /** Stores what `change` returns, and resolves to it: the new list, or null to leave it alone. */
    change: <Changed extends Entry[] | null>(change: (entries: Entry[]) => Changed): Promise<Changed> =>
      inTurn(async () => {
        const changed = change(await get());
        if (changed) await keyValueStore.setItem(key, JSON.stringify(changed));
        return changed;
      }),

    /** Leaves an empty text, whatever was stored. */
    empty: (): Promise<Entry[]> =>
      inTurn(async () => {
        await keyValueStore.setItem(key, '');
        return [];
      }),
  };
}
