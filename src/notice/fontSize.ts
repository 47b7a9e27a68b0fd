import { wait } from '../lib/wait';
import { keyValueStore } from '../platform/keyValueStore';
import type { PageAccess } from './pageState';

/** One text size for all notices, in per cent. */
const key = 'noticeFontSize';

export async function storedFontSize(): Promise<number> {
  const stored = await keyValueStore.getItem(key).catch(() => null);
  return parseInt(stored ?? '', 10) || 100;
}

/** Draws the notice's content anew in another size, and keeps that for all notices. */
export async function changeFontSize(page: PageAccess, fontSize: number): Promise<void> {
  await page.app.mergeAsync({ isRefreshing: true });
  page.change({ fontSize, hideWebView: true });
  await wait(750);
  await page.app.mergeAsync({ isRefreshing: false });
  page.change({ hideWebView: false });
  // A size that can't be kept holds for the open notice.
  await keyValueStore.setItem(key, String(fontSize)).catch(() => undefined);
}
