import type { Id } from '../../api';
import { parseJsonArray } from '../../lib/parseJsonArray';
import { serialQueue } from '../../lib/serialQueue';
import { toggled } from '../../lib/toggled';
import { keyValueStore } from '../../platform/keyValueStore';
import type { SchoolVideo } from './schoolVideo';

/** One list for every account of the device. */
const key = 'zurerAziradLikedVideo';

const inTurn = serialQueue();

const stored = async () => parseJsonArray<Id>(await keyValueStore.getItem(key));

export const readBookmarks = (): Promise<Id[]> => inTurn(stored).catch(() => []);

/** Returns the new list; rejects when it couldn't be stored. */
export const toggleBookmark = (id: Id): Promise<Id[]> =>
  inTurn(async () => {
    const bookmarks = toggled(await stored(), id);
    await keyValueStore.setItem(key, JSON.stringify(bookmarks));
    return bookmarks;
  });

export const onlyBookmarked = (videos: readonly SchoolVideo[], bookmarks: readonly Id[]): SchoolVideo[] =>
  videos.filter(({ id }) => bookmarks.includes(id));
