import { isObject, type JsonObject, type OrvantaClient, type OvStorage } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import { S } from "@/generated/S";
import { readJson } from "@/utils/readJson";

/** What people keep at hand. Members that only some kinds have stay as they came. */
export interface Favourite extends JsonObject {
  readonly kind: string;
  readonly deviceId: string;
}

export const mostFavourites = 40;

const copy = "kestrin_favourites_cache";
const settings = "/api/user/settings";
const member = "kestrinFavourites";

const isFavourite = (value: unknown): value is Favourite =>
  isObject(value) && typeof value["kind"] === "string" && typeof value["deviceId"] === "string";
const readFavourites = (value: unknown) => (Array.isArray(value) ? value.filter(isFavourite) : []);

interface Needs {
  readonly client: Pick<OrvantaClient, "get" | "put">;
  readonly storage: OvStorage;
}

/** The account's favourites, the same on every phone. A copy on this one shows them at once and offline. */
export class FavouritesStore {
  readonly list = createStore<readonly Favourite[]>(() => []);
  readonly #needs: Needs;
  #read: Promise<readonly Favourite[]> | undefined;
  /** Only what the account holds may be changed and written back; the copy may be old or missing. */
  #isAccountKnown = false;
  #account = {};

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  get deviceIds() {
    const devices = this.list.getState().filter(({ kind }) => kind === "device");
    return devices.map(({ deviceId }) => deviceId);
  }

  /** Never fails; every caller gets the same read. */
  load(): Promise<readonly Favourite[]> {
    return (this.#read ??= this.#load());
  }

  async #load() {
    const account = this.#account;
    const kept = await this.#readCopy().catch(() => []);
    if (account === this.#account && !this.#isAccountKnown) this.list.setState(kept, true);
    await this.#readAccount().catch(() => undefined);
    return this.list.getState();
  }

  async #readCopy() {
    return readFavourites(readJson(await this.#needs.storage.getItem(copy)));
  }

  async #readAccount() {
    const account = this.#account;
    const reply = await this.#needs.client.get(settings, { config: { ignoreErrors: true } });
    if (account !== this.#account) return;
    this.#isAccountKnown = true;
    this.list.setState(readFavourites(isObject(reply) ? reply[member] : undefined), true);
    await this.#keepCopy();
  }

  /** Shows the devices at once and puts the old ones back when they can't be saved. */
  async setDevices(ids: readonly string[]) {
    await this.load();
    if (!this.#isAccountKnown) await this.#readAccount();
    const before = this.list.getState();
    const known = new Map(
      before.filter(({ kind }) => kind === "device").map((entry) => [entry.deviceId, entry]),
    );
    const next = [
      ...before.filter(({ kind }) => kind !== "device"),
      ...[...new Set(ids)]
        .filter(Boolean)
        .map((deviceId) => known.get(deviceId) ?? { kind: "device", deviceId }),
    ];
    if (next.length > mostFavourites) throw new RangeError(S.qcAtMost);
    this.list.setState(next, true);
    try {
      await this.#needs.client.put(settings, { body: { [member]: next }, config: { ignoreErrors: true } });
    } catch (error) {
      if (this.list.getState() === next) this.list.setState(before, true);
      throw error;
    }
    await this.#keepCopy();
  }

  #keepCopy() {
    return this.#needs.storage.setItem(copy, JSON.stringify(this.list.getState())).catch(() => undefined);
  }

  /** The next `load` reads anew. */
  clear() {
    this.#account = {};
    this.#isAccountKnown = false;
    this.#read = undefined;
    this.list.setState([], true);
  }
}
