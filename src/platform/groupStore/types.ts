/** The store that the maker's apps on one phone share. */
export interface GroupStore {
  /** The record under the key; null when there is none. Rejects when the store can't be read. */
  read(key: string, group: string): Promise<unknown>;
  write(key: string, record: Record<string, string>, group: string): Promise<void>;
}
