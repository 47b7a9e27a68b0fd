import type { SecureStore } from '../secureStore/types';
import type { KeyValueStore } from './types';

/**
 * Keeps the secret keys in the credential store and all others in the plain one.
 *
 * What an earlier installation left in the clear moves over before a secret key is first used, unless the credential
 * store holds a value of its own: that one is newer.
 */
export function withSecrets(plain: KeyValueStore, secure: SecureStore, secretKeys: string[]): KeyValueStore {
  const moves = new Map<string, Promise<void>>();

  async function move(key: string): Promise<void> {
    const inTheClear = await plain.getItem(key);
    if (inTheClear === null) return;
    if ((await secure.getItem(key)) === null) await secure.setItem(key, inTheClear);
    await plain.removeItem(key);
  }

  /** The store to use for the key. A value that can't move stays readable where it is and moves at a later start. */
  async function storeOf(key: string): Promise<KeyValueStore> {
    if (!secretKeys.includes(key)) return plain;
    const moving = moves.get(key) ?? move(key).catch(() => {});
    moves.set(key, moving);
    await moving;
    return secure;
  }

  return {
    async getItem(key) {
      const store = await storeOf(key);
      return (await store.getItem(key)) ?? (store === plain ? null : plain.getItem(key));
    },
    setItem: async (key, value) => (await storeOf(key)).setItem(key, value),
    async removeItem(key) {
      const store = await storeOf(key);
      await store.removeItem(key);
      if (store !== plain) await plain.removeItem(key);
    },
  };
}
