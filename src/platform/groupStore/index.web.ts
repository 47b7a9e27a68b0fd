import { phone } from '../browserPhone';
import { playedSystem } from '../browserSetup';
import type { GroupStore } from './types';

export type * from './types';

export const groupStore: GroupStore = {
  async read(key, group) {
    const record = phone.groupStore[group]?.[key] ?? null;
    return playedSystem === 'android' && record !== null ? JSON.stringify(record) : record;
  },
  async write(key, record, group) {
    phone.groupStore[group] = { ...phone.groupStore[group], [key]: record };
  },
};
