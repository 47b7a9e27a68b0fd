import { haptics } from '../../platform/haptics';
import { getChatMessages } from '../../shell';
import type { Message } from '../messages';
import { isOwn } from './audience';
import { newestShown } from './badgesOnLeaving';
import { foldMessages, nothingFolded } from './foldMessages';
import { pageWindow, refreshWindow } from './paging';
import { _playSound } from './playSound';
import { nearNewest } from './scrolling';
import type { Room } from './state';

/** The next older page, or what a push has announced. Without a mode the list is loaded anew. */
export type LoadMode = 'interval' | 'newMessage';

/** A load that is asked for during another one is dropped. */
export async function loadMessages(room: Room, asked?: LoadMode): Promise<void> {
  const pageBefore = () => Math.max(room.state.loadPage - 1, 1);
  if (room.state.isFetching) {
    if (asked) room.update({ loadPage: asked === 'interval' ? pageBefore() : 1 });
    return;
  }
  // Before the first page has come, a refresh's few records would leave a gap up to the second.
  const mode = asked === 'newMessage' && !room.state.isLoaded ? undefined : asked;
  const isRefresh = mode === 'newMessage';
  const { client, isStale } = room.begin();
  const { loadPage } = room.state;
  const window = isRefresh ? refreshWindow : pageWindow(loadPage);

  room.update({ isFetching: true });
  const response = await getChatMessages(client, { topic: room.topic, ...window });
  if (isStale()) return;
  const records = response.ok ? response.data : [];
  room.update({
    isFetching: false,
    fetchInited: true,
    isLoaded: room.state.isLoaded || response.ok,
    loadAll: records.length === 0,
  });
  if (records.length === 0) return room.update(mode === 'interval' ? { loadPage: pageBefore() } : {});

  const before = mode ? room.state.folded : nothingFolded;
  const { folded, added } = foldMessages(before, { records, number: loadPage, isRefresh }, room.audience);
  room.update({ folded, rawDataSourceSize: records.length, ...newestShown(folded.dataSource) });

  if (!mode) room.after(250, () => room.scrollToNewest());
  if (isRefresh) announce(room, added);
}

export function loadOlder(room: Room): Promise<void> {
  room.update({ loadPage: room.state.loadPage + 1 });
  return loadMessages(room, 'interval');
}

/** Tells a member who reads further back of what others have written. */
function announce(room: Room, added: Message[]): void {
  if (room.state.contentOffset <= nearNewest) return;
  for (const { id } of added.filter((message) => !isOwn(message, room.audience))) {
    room.update({ unreadMessageIds: [...room.state.unreadMessageIds, id] });
    haptics.vibrate(500);
    _playSound('messageIn');
  }
}
