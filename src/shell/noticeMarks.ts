import type { Id } from '../api';
import { serialQueue } from '../lib/serialQueue';
import { toggled } from '../lib/toggled';
import { keyValueStore } from '../platform/keyValueStore';
import { showToast } from '../ui/toast';
import { clientOf } from './client';
import type { RootAccess } from './contract';
import { storedKeys } from './storedKeys';
import { langPack } from './texts';

/** Marks a notice for one member account: another child of the same person has marks of its own. */
export const noticeMark = (noticeId: Id, memberId: Id | undefined): string => `${noticeId}@${memberId ?? ''}`;

async function readMarks(key: string): Promise<string[] | null> {
  const text = await keyValueStore.getItem(key);
  if (text === null) return null;
  const marks = JSON.parse(text) as unknown;
  if (!Array.isArray(marks)) throw new Error(`${key} is no list.`);
  return marks as string[];
}

/** Loads the bookmarks when the app starts. */
export async function _getNoticeBookmarkAsyncStorage(root: RootAccess): Promise<void> {
  try {
    const marks = await readMarks(storedKeys.noticeBookmark);
    if (marks) root.write({ noticeBookmarkArr: marks });
    else await keyValueStore.setItem(storedKeys.noticeBookmark, '[]');
  } catch {
    // The list stays empty; the next bookmark writes it anew.
  }
}

const bookmarks = serialQueue();
const pins = serialQueue();

/** Sets or takes away the signed-in member's bookmark of a notice. */
export function toggleBookmark(root: RootAccess, noticeId: Id): Promise<void> {
  const client = clientOf(root);
  const mark = noticeMark(noticeId, client.member.id);
  return bookmarks(async () => {
    const added = !root.state.noticeBookmarkArr.includes(mark);
    await root.mergeAsync({ noticeBookmarkArr: toggled(root.state.noticeBookmarkArr, mark) });
    await keyValueStore.setItem(storedKeys.noticeBookmark, JSON.stringify(root.state.noticeBookmarkArr));
    const { isAdded, isRemoved } = langPack[root.state.language];
    if (client.isCurrent()) showToast({ kind: 'success', text: added ? isAdded : isRemoved });
  }).catch(() => undefined);
}

/** The notices pinned to the top of the list, in the order in which they were pinned. */
export const pinnedNotices = async (): Promise<string[]> =>
  (await readMarks(storedKeys.noticePutTop).catch(() => null)) ?? [];

/** Pins a notice to the top of the signed-in member's list, or unpins it. */
export function togglePin(root: RootAccess, noticeId: Id): Promise<void> {
  const client = clientOf(root);
  const mark = noticeMark(noticeId, client.member.id);
  return pins(async () => {
    const before = (await readMarks(storedKeys.noticePutTop)) ?? [];
    const noticePutTop = toggled(before, mark);
    await keyValueStore.setItem(storedKeys.noticePutTop, JSON.stringify(noticePutTop));
    if (!client.isCurrent()) return;
    root.state.references.NewNoticeList?.setState({ noticePutTop });
    const { putTopIsAdded, putTopIsRemoved } = langPack[root.state.language];
    showToast({ kind: 'success', text: before.includes(mark) ? putTopIsRemoved : putTopIsAdded });
  }).catch(() => undefined);
}
