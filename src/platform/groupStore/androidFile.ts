import ReactNativeBlobUtil from 'react-native-blob-util';
import type { GroupStore } from './types';

/**
 * Android has no store for a group of apps: the maker's apps keep one file a group in the storage that all apps share,
 * with the record written last, whatever its key. Phones from Android 11 on let no app write there, so nothing is shared.
 */
const fileOf = (group: string) => `${ReactNativeBlobUtil.fs.dirs.LegacySDCardDir}/${group}/data.json`;

export const androidFile: GroupStore = {
  async read(_key, group) {
    const { exists, readFile } = ReactNativeBlobUtil.fs;
    return (await exists(fileOf(group))) ? readFile(fileOf(group), 'utf8') : null;
  },
  write: (_key, record, group) => ReactNativeBlobUtil.fs.writeFile(fileOf(group), JSON.stringify(record), 'utf8'),
};
