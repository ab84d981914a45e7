/** Where a client keeps its session between two starts. */
export interface OvStorage {
  getItem(key: string): Promise<string | undefined>;
  setItem(key: string, value: string): Promise<void>;
  /** Removing an absent key is no error. */
  deleteItem(key: string): Promise<void>;
  /** Writes all of the items or none, since they belong together. `undefined` removes a key. */
  setItems(items: Readonly<Record<string, string | undefined>>): Promise<void>;
  keys(): Promise<string[]>;
}

/** Forgets everything when the process ends: for scripts and tests. */
export const memoryStorage = (items = new Map<string, string>()): OvStorage => ({
  getItem: async (key) => items.get(key),
  keys: async () => [...items.keys()],
  setItem: async (key, value) => void items.set(key, value),
  deleteItem: async (key) => void items.delete(key),
  async setItems(all) {
    for (const [key, value] of Object.entries(all))
      if (value === undefined) items.delete(key);
      else items.set(key, value);
  },
});
