import { storedList } from '../../shell';
import type { BookVolume } from './volume';

const stored = storedList<BookVolume>('zurerAziradBookImportList');

/** The books that wait for their export, kept on the device. A change returns the new list, or null when it failed. */
export const importList = {
  read: stored.read,
  add: (volume: BookVolume) => stored.change((volumes) => [...volumes, volume]).catch(() => null),
  empty: () => stored.empty().catch(() => null),
};
