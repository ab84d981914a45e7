import { createTurns } from "@kestrin/client";
import { deleteDB, openDB, type IDBPDatabase } from "idb";
import { forgetBoxKey } from "@/platform/boxKey";

interface Sealed {
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly data: ArrayBuffer;
}

/** Names of the boxes; each is an object store whose values are encrypted one by one. */
const boxes = ["securedStorage", "ks_offline"] as const;
type BoxName = (typeof boxes)[number];

let database: Promise<IDBPDatabase> | undefined;
const forget = () => (database = undefined);

const open = async () => {
  const db = await openDB("kestrin", 1, {
    upgrade: (fresh) => boxes.forEach((name) => fresh.createObjectStore(name)),
    terminated: forget,
    // Another window needs the database for itself.
    blocking() {
      forget();
      db.close();
    },
  });
  if (boxes.every((name) => db.objectStoreNames.contains(name))) return db;
  db.close();
  throw new DOMException("The store has lost its tables", "NotFoundError");
};

/** The database is from a later version, or damaged: it will never open. */
export class ForeignStoreError extends Error {
  static isCause(error: unknown) {
    return error instanceof DOMException && ["VersionError", "NotFoundError"].includes(error.name);
  }
}

/** Deletes everything that the app has stored on this device. The next call creates a new database. */
export const deleteStore = async () => {
  await Promise.all([forgetBoxKey(), ...["kestrin", "kestrin-keys"].map((name) => deleteDB(name))]);
};

export const openBoxes = () => {
  database ??= open();
  // The engine may close it at any time; if it doesn't open at once, the next call tries again.
  database.catch(forget);
  return database;
};

/** An encrypted map of texts that outlives the app. */
export class Box {
  readonly #name: BoxName;
  readonly #key: CryptoKey;
  /** A mutex: clearing the box has to include values that are still being encrypted. */
  readonly #inTurn = createTurns();

  constructor(name: BoxName, key: CryptoKey) {
    this.#name = name;
    this.#key = key;
  }

  /** An entry that can't be decrypted (its key was lost) counts as absent and stays until it is written anew. */
  async get(name: string): Promise<string | undefined> {
    // After a change of site or account, no entry may be read that is just being deleted.
    await this.#inTurn(async () => undefined);
    const sealed = (await (await openBoxes()).get(this.#name, name)) as Sealed | undefined;
    return sealed && this.#open(sealed);
  }

  async #open(sealed: Sealed) {
    try {
      const plain = await crypto.subtle.decrypt({ name: "AES-GCM", iv: sealed.iv }, this.#key, sealed.data);
      return new TextDecoder().decode(plain);
    } catch {
      return undefined;
    }
  }

  /** Every entry, much sooner than one after the other. */
  async all(): Promise<Map<string, string>> {
    const { store } = (await openBoxes()).transaction(this.#name);
    const [names, sealed] = await Promise.all([
      store.getAllKeys() as Promise<string[]>,
      store.getAll() as Promise<Sealed[]>,
    ]);
    const values = await Promise.all(sealed.map((one) => this.#open(one)));
    return new Map(
      names.flatMap((name, place) => (values[place] === undefined ? [] : [[name, values[place]]])),
    );
  }

  /** Writes all of the values or none; `undefined` deletes. */
  setAll(values: Readonly<Record<string, string | undefined>>) {
    return this.#inTurn(async () => {
      const entries = await Promise.all(
        Object.entries(values).map(
          async ([name, value]) => [name, value === undefined ? value : await this.#seal(value)] as const,
        ),
      );
      const change = (await openBoxes()).transaction(this.#name, "readwrite");
      const done = entries.map(([name, sealed]) =>
        sealed ? change.store.put(sealed, name) : change.store.delete(name),
      );
      await Promise.all([...done, change.done]);
    });
  }

  async #seal(value: string): Promise<Sealed> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const plain = new TextEncoder().encode(value);
    return { iv, data: await crypto.subtle.encrypt({ name: "AES-GCM", iv }, this.#key, plain) };
  }

  /** In one step, so that a read after this call finds none of them. */
  deleteAll(isGone: (name: string) => boolean): Promise<void> {
    return this.#inTurn(async () => {
      const { store, done } = (await openBoxes()).transaction(this.#name, "readwrite");
      const names = (await store.getAllKeys()).map(String).filter(isGone);
      await Promise.all([...names.map((name) => store.delete(name)), done]);
    });
  }

  keys(): Promise<string[]> {
    return this.#inTurn(async () => (await (await openBoxes()).getAllKeys(this.#name)).map(String));
  }

  clear(): Promise<void> {
    return this.#inTurn(async () => (await openBoxes()).clear(this.#name));
  }
}
