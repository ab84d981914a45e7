import { memoryStorage, type OvStorage } from "@kestrin/client";
import { boxKey } from "@/platform/boxKey";
import { Box, deleteStore, ForeignStoreError, openBoxes } from "./Box";

type Entries = Pick<Box, "get" | "setAll" | "deleteAll" | "keys">;

/** The app's encrypted store: the session, settings and small caches, as texts under flat keys. */
export class OvSecureStorage implements OvStorage {
  readonly #entries: Entries;
  /** All entries, read at once, because all parts of the app ask for theirs at the start. */
  #readAhead: Map<string, string> | undefined;

  constructor(entries: Entries, readAhead?: Map<string, string>) {
    this.#entries = entries;
    this.#readAhead = readAhead;
    // Later another browser window may have written something else.
    if (readAhead) setTimeout(() => (this.#readAhead = undefined), 5_000);
  }

  /** Fails when the device's key or the box can't be read. What lies in it stays untouched for another try. */
  static async createAppStorage(): Promise<OvSecureStorage> {
    try {
      const [key] = await Promise.all([boxKey(), openBoxes()]);
      const box = new Box("securedStorage", key);
      return new OvSecureStorage(box, await box.all());
    } catch (cause) {
      throw ForeignStoreError.isCause(cause)
        ? new ForeignStoreError("The store can't be read", { cause })
        : cause;
    }
  }

  /** For people who would rather sign in again than wait. After a temporary fault everything is still there. */
  static async createAnew(): Promise<OvSecureStorage> {
    const open = () => OvSecureStorage.createAppStorage();
    return open()
      .catch(async (error: unknown) => {
        // A database that doesn't open today may open tomorrow, with all of its content. Without its key it is useless.
        if (!(error instanceof ForeignStoreError)) await openBoxes();
        await deleteStore();
        return open();
      })
      .catch(() => OvSecureStorage.untilClosed());
  }

  /** For a device that can't store anything: everybody is signed out again once the app closes. */
  static untilClosed(): OvSecureStorage {
    return new OvSecureStorage(inMemory());
  }

  async getItem(key: string): Promise<string | undefined> {
    return this.#readAhead ? this.#readAhead.get(key) : this.#entries.get(key);
  }

  /** Also true for a damaged entry, for which `getItem` gives nothing. For locks, which must stay closed. */
  async has(key: string) {
    return (await this.keys()).includes(key);
  }

  setItem(key: string, value: string) {
    return this.setItems({ [key]: value });
  }

  deleteItem(key: string) {
    return this.setItems({ [key]: undefined });
  }

  async setItems(items: Readonly<Record<string, string | undefined>>) {
    for (const [key, value] of Object.entries(items))
      if (value === undefined) this.#readAhead?.delete(key);
      else this.#readAhead?.set(key, value);
    try {
      await this.#entries.setAll(items);
    } catch (error) {
      this.#readAhead = undefined;
      throw error;
    }
  }

  /** In one step, so that a read after this call finds none of them. */
  deleteItems(isGone: (key: string) => boolean) {
    for (const key of this.#readAhead?.keys() ?? []) if (isGone(key)) this.#readAhead?.delete(key);
    return this.#entries.deleteAll(isGone);
  }

  keys() {
    return this.#entries.keys();
  }
}

export const inMemory = (start: Record<string, string> = {}): Entries => {
  const entries = new Map(Object.entries(start));
  const storage = memoryStorage(entries);
  return {
    get: (key) => storage.getItem(key),
    setAll: (items) => storage.setItems(items),
    deleteAll(isGone) {
      const gone = [...entries.keys()].filter(isGone).map((key) => [key, undefined]);
      return this.setAll(Object.fromEntries(gone) as Record<string, undefined>);
    },
    keys: () => storage.keys(),
  };
};
