import type { Id } from '../../api';
import { showToast } from '../../ui';
import { includesId, type Message } from '../messages';
import { type Filters, filterBy } from './prepareRows';
import { modeLeft } from './recipients';
import type { Room } from './state';

/** Within so many points of the newest end the member sees what arrives. */
export const nearNewest = 100;

export const filtersOf = ({ state, params }: Room): Filters => ({
  keyword: state.onFocus ? '' : state.search,
  activeUserId: state.activeUserId,
  onlyBookmarks: params.bookmark === true,
  bookmarkMsg: state.bookmarkMsg,
});

/** Tells which messages the room's filters leave out. */
export function hiddenIn(room: Room): (message: Message) => boolean {
  const { passes } = filterBy({ ...filtersOf(room), audience: room.audience, topic: room.topic });
  return (message) => !passes(message);
}

/** Of the unread messages those that no scrolling brings into sight. */
function hiddenUnread(room: Room): Id[] {
  const { unreadMessageIds, folded } = room.state;
  if (unreadMessageIds.length === 0) return [];
  const unread = folded.dataSource.filter(({ id }) => includesId(unreadMessageIds, id));
  return unread.filter(hiddenIn(room)).map(({ id }) => id);
}

/** What others have written that the member doesn't see: it stands further down than they read, or behind a filter. */
export const unseenIn = (room: Room): Id[] =>
  room.state.contentOffset > nearNewest ? room.state.unreadMessageIds : hiddenUnread(room);

const markRead = (room: Room) =>
  room.after(1000, () => room.update({ hasRead: true, unreadMessageIds: hiddenUnread(room) }));

export function onGlide(room: Room, isMoving: boolean, contentOffset: number): void {
  room.update({ onScroll: isMoving, contentOffset });
  if (!isMoving && contentOffset <= nearNewest) markRead(room);
}

export function jumpToNewest(room: Room): void {
  room.scrollToNewest();
  markRead(room);
}

/** Ends what hides unread messages, and brings them into sight. */
export function showUnread(room: Room): void {
  if (hiddenUnread(room).length > 0) endFilters(room);
  jumpToNewest(room);
}

function endFilters(room: Room): void {
  room.update({ search: '' });
  if (room.params.bookmark) room.navigation.setParams({ bookmark: false });
  if (room.state.activeUserId === null) return;
  room.update(modeLeft(room.state, room.audience));
  showToast({ kind: 'info', text: room.texts.allParents });
}
