import type { Hub } from '../AIScreen';
import { type AlbumService, deleteBookmark, setBookmark } from '../calls';
import type { AIPhoto } from '../records';
import { withBookmarks } from '../shared';

/**
 * Changes the hub's bookmarks at once and then the service's. A failure is undone for this photo alone, whatever else
 * has changed meanwhile, and returns the key of its text.
 */
export async function toggleBookmark(hub: Hub, service: AlbumService, photo: AIPhoto) {
  const place = hub.state.bookmarkIds.indexOf(photo.id);
  const others = () => hub.state.bookmarkData.filter(({ id }) => id !== photo.id);
  const share = (photos: AIPhoto[]) => hub.share(withBookmarks(photos));

  if (place < 0) {
    await share([...others(), photo]);
    if ((await setBookmark(service, photo, '_fetchSetBookmark')).ok) return undefined;
    await share(others());
    return 'bookmarkAddError';
  }
  const bookmarked = hub.state.bookmarkData[place]!;
  await share(others());
  if ((await deleteBookmark(service, photo)).ok) return undefined;
  await share([...others().slice(0, place), bookmarked, ...others().slice(place)]);
  return 'bookmarkRemoveError';
}
