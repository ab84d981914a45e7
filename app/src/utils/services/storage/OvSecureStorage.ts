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

  /** Fails when the device's key or the box can't be read. What lies in it stays untouched for another try. */
  static async createAppStorage(): Promise<OvSecureStorage> {
    const box = new Box("securedStorage", await boxKey());
    // Opened here, where somebody listens for the failure.
    await box.keys();
    return new OvSecureStorage(box);
  }

  /** For a device that can't keep anything: everybody is signed out again once the app closes. */
  static untilClosed(): OvSecureStorage {
    return new OvSecureStorage(inMemory());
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
