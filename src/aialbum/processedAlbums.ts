import type { Id } from '../api';
import { rnLog } from '../platform/log';
import { storedList } from '../shell';

const key = 'AIProcessedAlbumIds';

/** The albums whose analysis a member has been shown, each as "member id_display id". All members share the list. */
const processed = storedList<unknown>(key);

/** A change that fails is logged, and changes nothing. */
const change = async (next: (entries: unknown[]) => unknown[] | null): Promise<void> => {
  await processed.change(next).catch((error) => rnLog(key, String(error)));
};

export const isProcessed = async (memberId: Id, displayId: string): Promise<boolean> =>
  (await processed.read()).includes(`${memberId}_${displayId}`);

export const markProcessed = (memberId: Id, displayId: string): Promise<void> =>
  change((entries) => [...entries, `${memberId}_${displayId}`]);

export const _removeAIProcessedAlbumIds = (memberId: Id): Promise<void> =>
  change((entries) =>
    entries.length > 0 ? entries.filter((entry) => !String(entry).startsWith(`${memberId}_`)) : null,
  );
