import type { Room } from './state';

/** Within so many points of the newest end the member sees what arrives. */
export const nearNewest = 100;

const markRead = (room: Room) => room.after(1000, () => room.update({ hasRead: true, unreadMessageIds: [] }));

export function onGlide(room: Room, isMoving: boolean, contentOffset: number): void {
  room.update({ onScroll: isMoving, contentOffset });
  if (!isMoving && contentOffset <= nearNewest) markRead(room);
}

export function jumpToNewest(room: Room): void {
  room.scrollToNewest();
  markRead(room);
}
