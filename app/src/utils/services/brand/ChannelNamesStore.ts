import { inTime, isObject } from "@kestrin/client";
import { passedSince } from "@/utils/passedSince";
import * as read from "@/utils/read";
import { cleanChannelNames, readChannelNames, type ChannelName } from "./channelNames";
import { perStay, type OfStay } from "../account/perStay";
import type { KestrinBackend } from "./KestrinBackend";

const idsAtOnce = 150;
const freshFor = 5 * 60_000;
/** Somebody may be waiting at a switch. */
const renewWithin = 500;

interface Held {
  readonly known: Map<string, readonly ChannelName[]>;
  readonly askedAt: Map<string, number>;
}

/** Channel names by device, kept until the user or the site changes. Old ones are asked for anew. */
export class ChannelNamesStore {
  readonly #backend: Pick<KestrinBackend, "get" | "put">;
  readonly #client: OfStay["client"];
  readonly #memory = perStay((): Held => ({ known: new Map(), askedAt: new Map() }));

  constructor(backend: Pick<KestrinBackend, "get" | "put">, client: OfStay["client"]) {
    this.#backend = backend;
    this.#client = client;
  }

  get #held() {
    return this.#memory({ client: this.#client });
  }

  /**
   * The names of each device that is asked for; an empty list where the company named nothing. Without the cloud,
   * `renews` is false: what is known has to do.
   */
  async load(deviceIds: readonly string[], renews = true): Promise<Map<string, readonly ChannelName[]>> {
    const held = this.#held;
    const { known, askedAt } = held;
    const ids = [...new Set(deviceIds)];
    const missing = ids.filter((id) => !known.has(id));
    await this.#fetch(held, missing);
    // An output may have been marked on the website since.
    const old = ids.filter((id) => passedSince(askedAt.get(id) ?? 0) > freshFor);
    if (renews && old.length > 0) await inTime(this.#fetch(held, old), renewWithin).catch(() => undefined);
    return new Map(deviceIds.map((id) => [id, known.get(id) ?? []]));
  }

  /** What the company calls a thing that is commanded, such as "<device id> do2", as far as that is known by now. */
  nameOf(thing: string): string | undefined {
    const [deviceId = "", key = ""] = thing.split(" ");
    // Names stand under "do", too, where the device calls its outputs otherwise.
    const keys = [key, key.replace(/^(?!dac|flag|light|counter)\D+/, "do")];
    return this.#held.known.get(deviceId)?.find((entry) => keys.includes(entry.key) && entry.name)?.name;
  }

  /** Asks anew: others may have changed them, and whoever edits the list must not put an old one in its place. */
  async refresh(deviceId: string): Promise<readonly ChannelName[]> {
    const held = this.#held;
    await this.#fetch(held, [deviceId]);
    return held.known.get(deviceId) ?? [];
  }

  /** Gives the names as they are stored now. */
  async save(deviceId: string, names: readonly ChannelName[]): Promise<readonly ChannelName[]> {
    const { known, askedAt } = this.#held;
    const channels = cleanChannelNames(names);
    const reply = await this.#backend.put(`/api/devices/${encodeURIComponent(deviceId)}/channels`, {
      channels,
    });
    const stored =
      isObject(reply) && Array.isArray(reply["channels"]) ? readChannelNames(reply["channels"]) : channels;
    known.set(deviceId, stored);
    askedAt.set(deviceId, Date.now());
    return stored;
  }

  async #fetch({ known, askedAt }: Held, ids: readonly string[]) {
    for (const id of ids) askedAt.set(id, Date.now());
    for (let start = 0; start < ids.length; start += idsAtOnce)
      await this.#fetchSome(known, ids.slice(start, start + idsAtOnce));
  }

  async #fetchSome(known: Map<string, readonly ChannelName[]>, ids: readonly string[]) {
    const before = ids.map((id) => known.get(id));
    const reply = await this.#backend.get(
      `/api/devices/channels?ids=${ids.map(encodeURIComponent).join(",")}`,
    );
    // Taken for "no names", an empty answer would let an output that has to ask first switch at a touch.
    const { channels } = read.objectOrFail(reply);
    // Where nothing is named, some servers write null, or the empty map as a list.
    const named = read.objectOrNone(Array.isArray(channels) && channels.length === 0 ? null : channels);
    ids.forEach((id, place) => {
      // What was saved in the meantime is newer.
      if (known.get(id) === before[place]) known.set(id, readChannelNames(named[id]));
    });
  }
}
