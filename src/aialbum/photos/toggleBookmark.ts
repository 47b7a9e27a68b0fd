import { type Client, sendOnce, type SendOutcome } from '../../shell';
import type { Hub } from '../AIScreen';
import { type AlbumService, deleteBookmark, hasBookmark, setBookmark } from '../calls';
import type { AIPhoto } from '../records';
import { withBookmarks } from '../shared';

/**
 * Changes the hub's bookmarks at once and then the service's. Without a success that is undone for this photo alone,
 * whatever else has changed meanwhile.
 */
export async function toggleBookmark(
  hub: Hub,
  client: Client,
  service: AlbumService,
  photo: AIPhoto,
): Promise<{ outcome: SendOutcome; error: 'bookmarkAddError' | 'bookmarkRemoveError' }> {
  const place = hub.state.bookmarkIds.indexOf(photo.id);
  const others = () => hub.state.bookmarkData.filter(({ id }) => id !== photo.id);
  const share = (photos: AIPhoto[]) => hub.share(withBookmarks(photos));
  const isMarked = () => hasBookmark(service, photo);

  if (place < 0) {
    await share([...others(), photo]);
    const add = () => setBookmark(service, photo, '_fetchSetBookmark');
    const outcome = await sendOnce(client, `bookmark ${photo.id}`, add, isMarked);
    if (outcome !== 'done') await share(others());
    return { outcome, error: 'bookmarkAddError' };
  }
  const bookmarked = hub.state.bookmarkData[place]!;
  await share(others());
  const isGone = async () => {
    const isThere = await isMarked();
    return isThere === undefined ? undefined : !isThere;
  };
  const outcome = await sendOnce(client, `no bookmark ${photo.id}`, () => deleteBookmark(service, photo), isGone);
  if (outcome !== 'done') await share([...others().slice(0, place), bookmarked, ...others().slice(place)]);
  return { outcome, error: 'bookmarkRemoveError' };
}
