import { Platform } from 'react-native';
import SharedGroupPreferences from 'react-native-shared-group-preferences';
import { androidFile } from './androidFile';
import type { GroupStore } from './types';

export type * from './types';

/** The library's code for a key that holds nothing; a store that can't be opened is 0. */
const nothingStored = 1;

const appGroup: GroupStore = {
  async read(key, group) {
    try {
      const value: unknown = await SharedGroupPreferences.getItem(key, group);
      return typeof value === 'string' ? JSON.parse(value) : value;
    } catch (error) {
      if (error === nothingStored) return null;
      throw error;
    }
  },
  write: (key, record, group) => SharedGroupPreferences.setItem(key, record, group),
};

export const groupStore: GroupStore = Platform.OS === 'ios' ? appGroup : androidFile;
