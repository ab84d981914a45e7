import { openDB, type IDBPDatabase } from "idb";

interface Sealed {
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly data: ArrayBuffer;
}

/** Names of the boxes; each is an object store whose values are encrypted one by one. */
const boxes = ["securedStorage", "ks_offline"] as const;
type BoxName = (typeof boxes)[number];

let database: Promise<IDBPDatabase> | undefined;
const forget = () => (database = undefined);

export const openBoxes = () => {
  database ??= openDB("kestrin", 1, {
    upgrade: (db) => boxes.forEach((name) => db.createObjectStore(name)),
    terminated: forget,
  });
  // The engine may close it at any time; if it doesn't open at once, the next call tries again.
  database.catch(forget);
  return database;
};

/** An encrypted map of texts that outlives the app. */
export class Box {
  readonly #name: BoxName;
  readonly #key: CryptoKey;

  constructor(name: BoxName, key: CryptoKey) {
    this.#name = name;
    this.#key = key;
  }

  /** An entry that can't be decrypted (its key was lost) counts as absent and stays until it is written anew. */
  async get(name: string): Promise<string | undefined> {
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

  async set(name: string, value: string) {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const data = await crypto.subtle.encrypt(
      { name: "AES-GCM", iv },
      this.#key,
      new TextEncoder().encode(value),
    );
    await (await openBoxes()).put(this.#name, { iv, data } satisfies Sealed, name);
  }

  async delete(name: string) {
    await (await openBoxes()).delete(this.#name, name);
  }

  async keys(): Promise<string[]> {
    return (await (await openBoxes()).getAllKeys(this.#name)).map(String);
  }

  async clear() {
    await (await openBoxes()).clear(this.#name);
  }
}
