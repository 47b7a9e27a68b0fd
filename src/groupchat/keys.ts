import type { Id } from '../api';

/** Names a member's last visit to a group, on the device and in the shared state. */
export const visitKey = (topic: string, memberId: Id): string => `${topic}_${memberId}`;

export const bookmarkKey = (memberId: Id, topic: string, messageId: Id): string => `${memberId}_${topic}_${messageId}`;

export const countBookmarks = (keys: readonly string[], memberId: Id, topic: string): number =>
  keys.filter((key) => key.startsWith(bookmarkKey(memberId, topic, ''))).length;
