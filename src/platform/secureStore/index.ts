import { AFTER_FIRST_UNLOCK, deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import type { SecureStore } from './types';

export type * from './types';

/** The phone may start the app while it is locked, for a push say: a sign-in that can't be read looks like none. */
const options = { keychainAccessible: AFTER_FIRST_UNLOCK };

export const secureStore: SecureStore = {
  getItem: (name) => getItemAsync(name, options),
  setItem: (name, value) => setItemAsync(name, value, options),
  removeItem: (name) => deleteItemAsync(name, options),
};
