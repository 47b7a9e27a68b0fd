import type { Id } from '../api';

export const bookmarkKey = (memberId: Id, topic: string, messageId: Id): string => `${memberId}_${topic}_${messageId}`;

export const countBookmarks = (keys: readonly string[], memberId: Id, topic: string): number =>
  keys.filter((key) => key.startsWith(bookmarkKey(memberId, topic, ''))).length;
