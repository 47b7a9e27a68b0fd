import { listeners } from '../lib/listeners';
import { noteRefresh } from './client';

const openScreens = listeners<void>();

/** Called by each screen when it opens. */
export const onRefresh = (callback: () => void): (() => void) => openScreens.add(callback);

/**
 * The app has come back, or a notification has announced something: each open screen loads anew what it shows, the one on
 * top at once, the others when they are on top again (`ScreenBase.refresh`).
 */
export function refreshScreens(): void {
  noteRefresh();
  openScreens.emit();
}
