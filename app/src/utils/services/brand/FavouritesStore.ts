import { isObject, type JsonObject, type OrvantaClient, type OvStorage } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { perStay } from "../account/perStay";
import { userSetting } from "../account/userSetting";
import type { CopyKey } from "../account/storedKeys";

/** A favourite. Fields that only some kinds have are kept unchanged. */
interface Favourite extends JsonObject {
  readonly kind: string;
  readonly deviceId: string;
}

export const mostFavourites = 40;

type Change = (favourites: readonly Favourite[]) => readonly Favourite[];

const copy: CopyKey = "kestrin_favourites_cache";
const setting = userSetting("kestrinFavourites", read.list);

const isFavourite = (value: unknown): value is Favourite =>
  isObject(value) && typeof value["kind"] === "string" && typeof value["deviceId"] === "string";

const idsOf = (favourites: readonly Favourite[]) =>
  favourites.filter(({ kind }) => kind === "device").map(({ deviceId }) => deviceId);

const withDevices = (favourites: readonly Favourite[], ids: readonly string[]): Favourite[] => [
  ...favourites.filter(({ kind }) => kind !== "device"),
  ...[...new Set(ids)].filter(Boolean).map(
    (id) =>
      favourites.find(({ kind, deviceId }) => kind === "device" && deviceId === id) ?? {
        kind: "device",
        deviceId: id,
      },
  ),
];

interface Needs {
  readonly client: Pick<OrvantaClient, "get" | "put" | "stay">;
  readonly storage: OvStorage;
}

/** The state of one account. A late answer for an account that has signed out changes only this object. */
interface Known {
  stored?: readonly Favourite[];
  /** Optimistic updates, applied to the stored list until they are saved. */
  changes: readonly Change[];
  reading?: Promise<void>;
}

/** The account's favourites, the same on every phone. A copy on this one makes them available at once and offline. */
export class FavouritesStore {
  readonly list = createStore<readonly Favourite[]>(() => []);
  readonly #needs: Needs;
  readonly #knownOf = perStay((): Known => ({ changes: [] }));

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  get #known() {
    return this.#knownOf(this.#needs);
  }

  get deviceIds() {
    return idsOf(this.list.getState());
  }

  /** Never fails; all callers share one read. */
  async load(): Promise<readonly Favourite[]> {
    await (this.#known.reading ??= this.#load(this.#known));
    return this.list.getState();
  }

  async #load(known: Known) {
    const kept = await this.#needs.storage.getItem(copy).catch(() => undefined);
    known.stored ??= read.list(read.json(kept)).filter(isFavourite);
    this.#show();
    if (known === this.#known) await this.refresh();
  }

  /** Finds what was changed on another phone. Never fails: false when they could not be read. */
  async refresh() {
    const known = this.#known;
    const stored = await setting.read(this.#needs.client).catch(() => undefined);
    if (stored) await this.#take(known, stored);
    return stored !== undefined;
  }

  /**
   * An optimistic update: shown at once, then applied to what the account has stored by now. After a failure it is
   * undone. The change may run twice, so it must be idempotent. Too many favourites are a `RangeError`.
   */
  async change(change: Change) {
    const known = this.#known;
    known.changes = [...known.changes, change];
    this.#show();
    try {
      const stored = await setting.change(this.#needs.client, (held) => {
        const before = held.filter(isFavourite);
        const next = change(before);
        if (next.length > Math.max(mostFavourites, before.length)) throw new RangeError(S.qcAtMost);
        return [...next, ...held.filter((entry) => !isFavourite(entry))];
      });
      await this.#take(known, stored);
    } catch (error) {
      // Without an answer it may have been saved.
      void this.refresh();
      throw error;
    } finally {
      known.changes = known.changes.filter((other) => other !== change);
      this.#show();
    }
  }

  /** If `seen` is given, favourites that the user hasn't seen stay: they may have chosen from an old copy. */
  setDevices(ids: readonly string[], seen?: readonly string[]) {
    return this.change((favourites) =>
      withDevices(favourites, [...ids, ...idsOf(favourites).filter((id) => seen && !seen.includes(id))]),
    );
  }

  /** Leaves the other devices as they are, also those that another phone has just added. */
  setDevice(id: string, isWanted: boolean) {
    return this.change((favourites) => {
      const ids = idsOf(favourites);
      return withDevices(favourites, isWanted ? [...ids, id] : ids.filter((other) => other !== id));
    });
  }

  async #take(known: Known, stored: readonly unknown[]) {
    if (known !== this.#known) return;
    known.stored = stored.filter(isFavourite);
    this.#show();
    await this.#needs.storage.setItem(copy, JSON.stringify(known.stored)).catch(() => undefined);
  }

  #show() {
    const { stored = [], changes } = this.#known;
    this.list.setState(
      changes.reduce((shown, change) => change(shown), stored),
      true,
    );
  }

  /** The next `load` reads the list again. */
  clear() {
    this.#show();
  }
}
