import { inTime, isObject } from "@kestrin/client";
import { passedSince } from "@/utils/passedSince";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import { cleanChannelNames, readChannelNames, type ChannelName } from "./channelNames";
import { perStay, type OfStay } from "../account/perStay";
import type { OfflineCache } from "../cloud/OfflineCache";
import type { KestrinBackend } from "./KestrinBackend";

const idsAtOnce = 150;
const freshFor = 5 * 60_000;
/** Short, because somebody may be waiting at a switch. */
const renewWithin = 500;
/** For names that this phone has never loaded, or days ago: an output may need a confirmation since then. */
const patience = 2000;
const copyName = "lan_channels";

interface Held {
  readonly known: Map<string, readonly ChannelName[]>;
  readonly askedAt: Map<string, number>;
}

interface Phone {
  /** Stores the names of devices that can be switched without the cloud. */
  readonly offlineCache: Pick<OfflineCache, "get" | "put">;
  /** If the cloud is known to be away, nothing waits for it. */
  readonly isCloudThere: () => boolean;
}

/** Channel names by device, cached until the user or the site changes. Old ones are loaded again. */
export class ChannelNamesStore {
  readonly #backend: Pick<KestrinBackend, "get" | "put">;
  readonly #client: OfStay["client"];
  readonly #phone: Phone | undefined;
  readonly #memory = perStay((): Held => ({ known: new Map(), askedAt: new Map() }));

  constructor(backend: Pick<KestrinBackend, "get" | "put">, client: OfStay["client"], phone?: Phone) {
    this.#backend = backend;
    this.#client = client;
    this.#phone = phone;
  }

  get #held() {
    return this.#memory({ client: this.#client });
  }

  /**
   * The names of each requested device; an empty list if the company has named nothing. With `renews` false it doesn't
   * wait for changes: that is for commands that stop something.
   */
  async load(deviceIds: readonly string[], renews = true): Promise<Map<string, readonly ChannelName[]>> {
    const held = this.#held;
    const { known, askedAt } = held;
    const isThere = this.#phone?.isCloudThere() ?? true;
    const isKnown = (id: string) => known.has(id);
    // An output may have been marked for confirmation on the website since.
    const isOld = (id: string) => renews && isThere && passedSince(askedAt.get(id) ?? 0) > freshFor;
    const ids = [...new Set(deviceIds)].filter((id) => !isKnown(id) || isOld(id));
    if (ids.length > 0) {
      const asked = this.#fetch(held, ids);
      const within = renews && !ids.every(isKnown) ? patience : renewWithin;
      // If the cloud doesn't answer, or not soon, the names that this phone has stored are used.
      await inTime(asked, isThere ? within : 0).catch(async (error: unknown) => {
        if (!ids.every(isKnown)) await this.#recall(held, ids);
        if (ids.every(isKnown)) return;
        if (!isThere) throw error;
        await asked;
      });
    }
    return new Map(deviceIds.map((id) => [id, known.get(id) ?? []]));
  }

  async #recall({ known, askedAt }: Held, ids: readonly string[]) {
    const kept = read.object((await this.#phone?.offlineCache.get(copyName))?.data);
    for (const id of ids)
      if (id in kept && !known.has(id)) {
        known.set(id, readChannelNames(kept[id]));
        askedAt.delete(id);
      }
  }

  /** Stores the names for times without the cloud. */
  async keep(deviceIds: readonly string[], stay: AbortSignal) {
    const names = await this.load(deviceIds);
    if (!stay.aborted) await this.#phone?.offlineCache.put(copyName, Object.fromEntries(names));
  }

  /** Whether its names were requested but have never been loaded. */
  isUnread(thing: string): boolean {
    const [deviceId = ""] = thing.split(" ");
    return this.#held.askedAt.has(deviceId) && !this.#held.known.has(deviceId);
  }

  /** The company's name for the thing of a command, such as "<device id> do2", as far as it is known. */
  nameOf(thing: string): string | undefined {
    const [deviceId = "", key = ""] = thing.split(" ");
    // Names are also stored under "do" if the device uses another prefix for its outputs.
    const keys = [key, key.replace(/^(?!dac|flag|light|counter)\D+/, "do")];
    return this.#held.known.get(deviceId)?.find((entry) => keys.includes(entry.key) && entry.name)?.name;
  }

  /** Loads the names again: others may have changed them, and an edit must not restore an old list. */
  async refresh(deviceId: string): Promise<readonly ChannelName[]> {
    const held = this.#held;
    await this.#fetch(held, [deviceId]);
    return held.known.get(deviceId) ?? [];
  }

  /** Returns the names as they are stored now. */
  async save(deviceId: string, names: readonly ChannelName[]): Promise<readonly ChannelName[]> {
    const { known, askedAt } = this.#held;
    const channels = cleanChannelNames(names);
    const reply = await this.#backend.put(path`/api/devices/${deviceId}/channels`, { channels });
    const stored =
      isObject(reply) && Array.isArray(reply["channels"]) ? readChannelNames(reply["channels"]) : channels;
    known.set(deviceId, stored);
    askedAt.set(deviceId, Date.now());
    return stored;
  }

  async #fetch({ known, askedAt }: Held, ids: readonly string[]) {
    for (const id of ids) askedAt.set(id, Date.now());
    for (let start = 0; start < ids.length; start += idsAtOnce) {
      const some = ids.slice(start, start + idsAtOnce);
      const before = some.map((id) => known.get(id));
      const reply = await this.#backend.get(
        `/api/devices/channels?ids=${some.map(encodeURIComponent).join(",")}`,
      );
      // If an empty answer counted as "no names", an output that needs a confirmation would switch without one.
      const { channels } = read.objectOrFail(reply);
      // Where nothing is named, some servers write null, or the empty map as a list.
      const named = read.objectOrNone(Array.isArray(channels) && channels.length === 0 ? null : channels);
      some.forEach((id, place) => {
        // Names that were saved in the meantime are newer; those that this phone had stored are not.
        if (known.get(id) !== before[place] && askedAt.has(id)) return;
        known.set(id, readChannelNames(named[id]));
        askedAt.set(id, Date.now());
      });
    }
  }
}
