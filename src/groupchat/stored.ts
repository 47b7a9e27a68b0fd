// What the chat keeps on the device. A store that fails, or holds no JSON, counts as empty.
import { type Id, read, type Reader } from '../api';
import { serialQueue } from '../lib/serialQueue';
import { keyValueStore } from '../platform/keyValueStore';
import { storedKeys, visitKey } from '../shell';

function storedJson<Value>(key: string, reader: Reader<Value>) {
  const inTurn = serialQueue();
  const get = (): Promise<Value> =>
    keyValueStore
      .getItem(key)
      .then((text): unknown => JSON.parse(text ?? 'null'))
      .catch(() => null)
      .then(reader);
  return {
    get: () => inTurn(get),
    change: (change: (value: Value) => Value): Promise<Value> =>
      inTurn(async () => {
        const value = change(await get());
        await keyValueStore.setItem(key, JSON.stringify(value)).catch(() => undefined);
        return value;
      }),
  };
}

/** "member id_topic_message id" of every bookmark, whichever member made it. */
export const storedBookmarks = storedJson('GroupChatBookmarkMsg', read.list(read.text));

/** The url that each cached file came from, by its name. */
export const storedSources = storedJson('GroupChatMediaSources', read.dictionary(read.text));

const storedVisits = storedJson(storedKeys.chatReadLog, read.dictionary(read.text));

export function storeVisit(topic: string, memberId: Id, readTime: string): void {
  void storedVisits.change((visits) => ({ ...visits, [visitKey(topic, memberId)]: readTime }));
}
