import { type Id, isUnanswered } from '../../api';
import { haptics } from '../../platform/haptics';
import { chatPushesIn, getChatMessages } from '../../shell';
import type { Message } from '../messages';
import { isOwn } from './audience';
import { newestShown } from './badgesOnLeaving';
import { type Folded, foldMessages, nothingFolded } from './foldMessages';
import { pageWindow, refreshWindow, type PageWindow } from './paging';
import { _playSound } from './playSound';
import { nearNewest } from './scrolling';
import type { Room } from './state';

/** The next older page, or what a push has announced. Without a mode the list is loaded anew. */
export type LoadMode = 'interval' | 'newMessage';

const pageBefore = ({ state }: Room): number => Math.max(state.loadPage - 1, 1);

/** What is asked for during a load follows it: the response on its way may be older. Only an older page is dropped. */
export async function loadMessages(room: Room, asked?: LoadMode): Promise<void> {
  if (room.state.isFetching) {
    if (asked === 'interval') return room.update({ loadPage: pageBefore(room) });
    return room.update({ nextLoad: asked && room.state.nextLoad !== 'all' ? asked : 'all' });
  }
  await load(room, asked);
  const { isFetching, nextLoad } = room.state;
  if (isFetching || !nextLoad) return;
  room.update({ nextLoad: null });
  void loadMessages(room, nextLoad === 'all' ? undefined : nextLoad);
}

/** Everything once more, from the newest page. */
export function loadAnew(room: Room): Promise<void> {
  room.update({ loadPage: 1, loadAll: false });
  return loadMessages(room);
}

/** More has come than a refresh brings. */
const leavesGap = (records: { id: Id }[], { authors }: Folded): boolean =>
  records.length === refreshWindow.limit && !records.some(({ id }) => authors.has(String(id)));

async function load(room: Room, asked: LoadMode | undefined): Promise<void> {
  // Before the first page has come, a refresh's few records would leave a gap up to the second.
  const mode = asked === 'newMessage' && !room.state.isLoaded ? undefined : asked;
  const isRefresh = mode === 'newMessage';
  const { client, isStale } = room.begin();
  const { loadPage } = room.state;
  const fetchRecords = (window: PageWindow) => getChatMessages(client, { topic: room.topic, ...window });

  const begun = { begunAt: new Date(), pushes: chatPushesIn(room.app, room.topic) };
  room.update({ isFetching: true });
  let response = await fetchRecords(isRefresh ? refreshWindow : pageWindow(loadPage));
  if (isRefresh && response.ok && leavesGap(response.data, room.state.folded)) {
    response = await fetchRecords(pageWindow(1));
  }
  if (isStale()) return;
  const records = response.ok ? response.data : [];
  const hasFailed = isUnanswered(response);
  room.update({
    isFetching: false,
    fetchInited: true,
    isLoaded: room.state.isLoaded || response.ok,
    newestLoad: response.ok && mode !== 'interval' ? begun : room.state.newestLoad,
    isUnanswered: hasFailed,
    loadAll: hasFailed ? room.state.loadAll : records.length === 0,
  });
  if (records.length === 0) return room.update(mode === 'interval' ? { loadPage: pageBefore(room) } : {});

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
