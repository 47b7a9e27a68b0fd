import { toggled } from '../../lib/toggled';
import { showMessage } from '../../ui';
import type { Message } from '../messages';
import { storedBookmarks } from '../stored';
import { bookmarkKey, countBookmarks } from '../keys';
import type { Room } from './state';

const keyOf = (room: Room, { id }: Message) => bookmarkKey(room.audience.memberId, room.topic, id);

const hasAny = (room: Room) => countBookmarks(room.state.bookmarkMsg, room.audience.memberId, room.topic) > 0;

export const isBookmarked = (room: Room, message: Message): boolean =>
  room.state.bookmarkMsg.includes(keyOf(room, message));

/** Adds the bookmark or removes it: on the device, in the room, and in the list beneath, whose copy the header counts. */
export async function _handleBookmark(room: Room, message: Message): Promise<void> {
  const key = keyOf(room, message);
  const bookmarkMsg = await storedBookmarks.change((keys) => toggled(keys, key));
  room.update({ bookmarkMsg });
  await room.app.state.references.GroupChatMain?.setStateAsync({ bookmarkMsg });
  room.navigation.setParams({});
  const { message: title, noMoreBookmark, iGotIt } = room.texts;
  if (!room.closed && !hasAny(room)) showMessage(title, noMoreBookmark, iGotIt, () => switchView(room, false));
}

/** The header's bookmark button. */
export function toggleBookmarkView(room: Room): void {
  const { message, noBookmark, iGotIt } = room.texts;
  if (hasAny(room)) switchView(room, !room.params.bookmark, () => room.scrollToNewest());
  else if (room.params.bookmark) switchView(room, false);
  else showMessage(message, noBookmark, iGotIt);
}

function switchView(room: Room, bookmark: boolean, done?: () => void): void {
  const release = room.holdBusy();
  room.after(500, () => room.navigation.setParams({ bookmark }));
  room.after(2000, () => {
    release();
    done?.();
  });
}
