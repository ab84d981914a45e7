import type { OvStorage } from "@kestrin/client";
import { boxKey } from "@/platform/boxKey";
import { Box } from "./Box";

type Entries = Pick<Box, "get" | "set" | "delete" | "keys">;

/** The app's encrypted store: the session, settings and small caches, as texts under flat keys. */
export class OvSecureStorage implements OvStorage {
  readonly #entries: Entries;

  constructor(entries: Entries) {
    this.#entries = entries;
  }

  /**
   * A device whose key can't be read starts signed out and keeps what it is told only until it closes:
   * what lies in the box stays untouched for the next start.
   */
  static async createAppStorage(): Promise<OvSecureStorage> {
    try {
      return new OvSecureStorage(new Box("securedStorage", await boxKey()));
    } catch (error) {
      console.error("storage: not opened, nothing is kept this time:", error);
      return new OvSecureStorage(inMemory());
    }
  }

  getItem(key: string) {
    return this.#entries.get(key);
  }

  setItem(key: string, value: string) {
    return this.#entries.set(key, value);
  }

  deleteItem(key: string) {
    return this.#entries.delete(key);
  }

  keys() {
    return this.#entries.keys();
  }
}

export const inMemory = (start: Record<string, string> = {}): Entries => {
  const entries = new Map(Object.entries(start));
  return {
    get: async (key) => entries.get(key),
    set: async (key, value) => void entries.set(key, value),
    delete: async (key) => void entries.delete(key),
    keys: async () => [...entries.keys()],
  };
};
