/**
 * Texts under fixed keys that survive a restart. Sign-in tokens rest in the credential store under the same names; the
 * layer sends them there and moves over what an earlier installation left in the clear.
 */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}
