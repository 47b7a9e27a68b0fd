import type { Id } from '../../api';
import { toggled } from '../../lib/toggled';
import { storedList } from '../../shell';
import type { SchoolVideo } from './schoolVideo';

/** One list for every account of the device. */
const bookmarks = storedList<Id>('zurerAziradLikedVideo');

export const readBookmarks = bookmarks.read;

/** Returns the new list; rejects when it couldn't be stored. */
export const toggleBookmark = (id: Id): Promise<Id[]> => bookmarks.change((ids) => toggled(ids, id));

export const onlyBookmarked = (videos: readonly SchoolVideo[], ids: readonly Id[]): SchoolVideo[] =>
  videos.filter(({ id }) => ids.includes(id));
