import type { OrvantaClient } from "@kestrin/client";
import { byTime, soundTime } from "@/utils/known";
import * as read from "@/utils/read";
import { knownReading } from "@/utils/services/live/knownReading";
import type { LiveKey, LiveValue, LiveValues } from "@/utils/services/live/LiveValues";
import { readingKey, type AppBinding } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import { fromWire } from "../values/codec";
import { numberOrNull } from "../values/numbers";
import { followedKeys } from "./followedKeys";
import { lastHours, readHistory, readTextHistory } from "./history";

interface Needs {
  readonly values: Pick<LiveValues, "listen" | "read">;
  readonly client: Pick<OrvantaClient, "getAttributeService">;
}

/** One value of a device as it was received: neither transformed nor scaled. */
export interface AppReading {
  readonly value: unknown;
  /** The last value of an offline device, which has no `value`. */
  readonly last?: unknown;
  /** 0 for what people wish and the device hasn't confirmed. */
  readonly ts: number;
}

/** Cached, so that an unchanged value gives the same object: views compare that to decide whether to render. */
const readings = new WeakMap<LiveValue, AppReading>();

const readingOf = (heard: LiveValue): AppReading => {
  const reading = readings.get(heard) ?? {
    // An empty text must not read as "closed" or "no smoke".
    value: read.trimmed(heard.value) && fromWire(heard.value),
    ts: heard.isWish ? 0 : heard.ts,
  };
  readings.set(heard, reading);
  return reading;
};

const lapsed = new WeakMap<LiveValue, AppReading>();

const lapsedOf = (heard: LiveValue, ts: number): AppReading => {
  const old = lapsed.get(heard) ?? { value: undefined, last: readingOf(heard).value, ts };
  lapsed.set(heard, old);
  return old;
};

const deviceOf = (key: string) => key.split(":", 1)[0]!;

/** Values about a device that the server itself sets. */
const isPresence = (key: string) => /:(active|lastActivityTime)$/.test(key);

const enrol = <T>(byKey: Map<string, Set<T>>, key: string, one: T) => {
  const all = byKey.get(key) ?? new Set();
  byKey.set(key, all.add(one));
  return () => {
    if (all.delete(one) && all.size === 0) byKey.delete(key);
  };
};

/** The readings of one page under "<device id>:<channel>". */
export class AppLive {
  readonly #needs: Needs;
  readonly #subscriptions = new Map<string, () => void>();
  /** A device may have a reading and an attribute of the same name. */
  readonly #sources = new Map<string, Set<LiveKey>>();
  /** The values that tiles show. Not updated while the page is paused. */
  readonly #shown = new Map<string, LiveValue | undefined>();
  readonly #listeners = new Map<string, Set<() => void>>();
  readonly #hearers = new Map<string, Set<(reading: AppReading) => void>>();
  #isPaused = false;
  #newest = 0;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /** When the newest reading was made; 0 before the first. */
  get newest(): number {
    return this.#newest;
  }

  /** While paused, readings are still stored. A tile's first value, and what people switch themselves, still show. */
  pause(isPaused: boolean) {
    this.#isPaused = isPaused;
    if (!isPaused) for (const key of this.#sources.keys()) this.#show(key);
  }

  /**
   * The reading of an offline device has no value, unless the device is `toldOf`: the caller itself says that it is
   * offline.
   */
  reading(key = "", toldOf = deviceOf(key)): AppReading | undefined {
    const heard = this.#shown.get(key);
    if (!heard) return undefined;
    const deviceId = deviceOf(key);
    if (deviceId === toldOf || isPresence(key)) return readingOf(heard);
    const known = knownReading(heard, this.#presenceOf(deviceId));
    return known.is === "old" ? lapsedOf(heard, known.at) : readingOf(heard);
  }

  /** An unknown device counts as online. */
  isSilent(deviceId: string | undefined): boolean {
    return read.onOff(this.#presenceOf(deviceId)?.value) === false;
  }

  /** Reports each change of one reading until the returned function is called. Views use `useReading`. */
  listen(key: string, listener: () => void): () => void {
    return enrol(this.#listeners, key, listener);
  }

  /** Passes on every report of a key, including those between two renders, and some of them twice. */
  hearEach(key: string, hearer: (reading: AppReading) => void): () => void {
    return enrol(this.#hearers, key, hearer);
  }

  /** When an offline device was last heard; undefined if it is online. */
  silentSince(deviceId: string | undefined): number | undefined {
    if (!this.isSilent(deviceId)) return undefined;
    return numberOrNull(this.reading(readingKey(deviceId, "lastActivityTime"))?.value);
  }

  /**
   * Subscribes to the readings of these tiles and no others. Subscriptions that they share with the last ones go on.
   */
  follow(widgets: readonly AppWidget[]) {
    const wanted = new Map(
      widgets.flatMap(followedKeys).map((of) => [`${of.type} ${of.deviceId}:${of.key}`, of]),
    );
    for (const [name, stop] of this.#subscriptions) {
      if (wanted.delete(name)) continue;
      stop();
      this.#subscriptions.delete(name);
    }
    for (const [name, of] of wanted) this.#subscriptions.set(name, this.#subscribe(of));
  }

  /** Fails when the history can't be read. */
  history(binding: AppBinding, hours: number, points?: number, agg?: "MIN" | "MAX") {
    const heardAt = this.#shown.get(binding.key ?? "")?.ts;
    return readHistory(this.#needs.client, binding, lastHours(hours, heardAt), points, agg);
  }

  /** Fails when the history can't be read. */
  textHistory(binding: AppBinding, hours: number, limit?: number) {
    return readTextHistory(this.#needs.client, binding, lastHours(hours), limit);
  }

  #presenceOf(deviceId: string | undefined) {
    return this.#shown.get(readingKey(deviceId, "active") ?? "");
  }

  #subscribe(of: LiveKey) {
    const { values } = this.#needs;
    const key = `${of.deviceId}:${of.key}`;
    const hear = (heard: LiveValue) => {
      for (const tell of this.#hearers.get(key) ?? []) tell(readingOf(heard));
    };
    const stops = [enrol(this.#sources, key, of), values.listen(of, () => this.#show(key), hear)];
    const known = values.read(of);
    if (known?.value !== undefined) hear(known);
    this.#show(key);
    return () => stops.forEach((stop) => stop());
  }

  #show(key: string) {
    let newest: LiveValue | undefined;
    for (const of of this.#sources.get(key) ?? []) {
      const heard = this.#needs.values.read(of);
      if (!heard || (newest && !heard.isWish && byTime(heard, newest) <= 0)) continue;
      // The server also answers for keys that were never reported, and a loose sensor reports "nan".
      if (readingOf(heard).value !== undefined) newest = heard;
    }
    const shown = this.#shown.get(key);
    if (newest && !newest.isWish) this.#newest = Math.max(this.#newest, soundTime(newest.ts));
    const isReport = (value: LiveValue | undefined) => value && !value.isWish;
    if (newest === shown || (this.#isPaused && isReport(newest) && isReport(shown))) return;
    const deviceId = deviceOf(key);
    const wasSilent = this.isSilent(deviceId);
    this.#shown.set(key, newest);
    this.#tell(key);
    if (this.isSilent(deviceId) === wasSilent) return;
    for (const other of this.#listeners.keys())
      if (other !== key && other.startsWith(`${deviceId}:`)) this.#tell(other);
  }

  #tell(key: string) {
    for (const tell of this.#listeners.get(key) ?? []) tell();
  }
}
