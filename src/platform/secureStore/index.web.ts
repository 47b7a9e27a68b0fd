import type { SecureStore } from './types';

export type * from './types';

/** A browser has no credential store: the values lie in its local storage, apart from all others. */
const keyOf = (name: string) => `secureStore.${name}`;

export const secureStore: SecureStore = {
  getItem: async (name) => localStorage.getItem(keyOf(name)),
  setItem: async (name, value) => localStorage.setItem(keyOf(name), value),
  removeItem: async (name) => localStorage.removeItem(keyOf(name)),
};
