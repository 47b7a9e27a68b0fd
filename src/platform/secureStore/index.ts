import { AFTER_FIRST_UNLOCK, deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import { wait } from '../../lib/wait';
import type { SecureStore } from './types';

export type * from './types';

/** The phone may start the app while it is locked, for a push say: a sign-in that can't be read looks like none. */
const options = { keychainAccessible: AFTER_FIRST_UNLOCK };

const read = (name: string) => getItemAsync(name, options);

export const secureStore: SecureStore = {
  // On a busy phone a read may fail that works a moment later.
  getItem: (name) => read(name).catch(() => wait(500).then(() => read(name))),
  setItem: (name, value) => setItemAsync(name, value, options),
  removeItem: (name) => deleteItemAsync(name, options),
};
