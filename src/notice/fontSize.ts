import { wait } from '../lib/wait';
import { keyValueStore } from '../platform/keyValueStore';
import type { PageAccess } from './pageState';

/** One text size for all notices, in percent. */
const key = 'noticeFontSize';

export async function storedFontSize(): Promise<number> {
  const stored = await keyValueStore.getItem(key).catch(() => null);
  return parseInt(stored ?? '', 10) || 100;
}

/** Renders the notice's content again in another size, and stores that for all notices. */
export async function changeFontSize(page: PageAccess, fontSize: number): Promise<void> {
  page.change({ fontSize, hideWebView: true });
  await page.whileBusy(() => wait(750));
  page.change({ hideWebView: false });
  // A size that can't be stored still holds for the open notice.
  await keyValueStore.setItem(key, String(fontSize)).catch(() => undefined);
}
