/*
 * Fetches the weather and the fine dust for one place and keeps the last good record, in a store
 * for the screen and in storage for the next start. current() is the way in: it takes the held or
 * stored record, returns it while it is fresh, and otherwise finds the place, then asks for the
 * forecast, then for the air. A failed fetch is marked in the state beside the older record.
 */
import { inTime, isObject, type OvStorage } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import * as read from "@/utils/read";
import { passedSince } from "@/utils/passedSince";
import { WeatherNow } from "./WeatherNow";
import type { CopyKey } from "@/utils/services/account/storedKeys";

export interface Place {
  readonly latitude: number;
  readonly longitude: number;
}

interface Needs {
  readonly stay: AbortSignal;
  readonly storage: Pick<OvStorage, "getItem" | "setItem">;
  readonly fetch: (url: string) => Promise<Response>;
  /** Rejects if the phone can't or mustn't say where it is. */
  readonly position: () => Promise<Place>;
  readonly hosts: Readonly<Record<"forecastUrl" | "airQualityUrl" | "ipLocationUrl", string>>;
}

/**
 * With neither a record nor a failure, the first answer is still to come, which WeatherTile shows
 * as loading.
 */
export interface WeatherState {
  readonly record?: WeatherNow;
  /** The latest fetch failed. */
  readonly hasFailed?: boolean;
}

const cacheKey: CopyKey = "ks_weather_cache";
const freshFor = 30 * 60_000;
const wanted = "temperature_2m,relative_humidity_2m,apparent_temperature,is_day,weather_code,wind_speed_10m";

/** The weather at the phone's position. The services are public, so they get no token. */
export class WeatherService {
  readonly state = createStore<WeatherState>(() => ({}));
  readonly #needs: Needs;
  #isFetching = false;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /** After a failed fetch it returns the previous record, however old. Never fails. */
  async current({ force = false } = {}): Promise<WeatherNow | undefined> {
    const { stay } = this.#needs;
    // Storage is read only while the store holds no record. A cache that can't be read counts as
    // none, and a fetch follows.
    const held = this.state.getState().record ?? (await this.#loadCache().catch(() => undefined));
    if (held) this.state.setState({ record: held });
    const isFresh = held && passedSince(held.fetchedAt) < freshFor;
    // During a running fetch a caller gets the held record at once, even with force. No await may
    // come between this check and setting the flag, or two calls could both start a fetch.
    if ((isFresh && !force) || this.#isFetching) return held;

    this.#isFetching = true;
    const record = await this.#fetch().catch(() => undefined);
    // After a sign-out the answer is neither shown nor stored. The flag stays set, so this
    // instance starts no further fetch.
    if (stay.aborted) return undefined;
    this.#isFetching = false;
    // setState merges, so a failure leaves the older record in place and only marks it.
    this.state.setState(record ? { record, hasFailed: false } : { hasFailed: true });
    // A record that can't be stored is still shown and returned; only the next start has to do
    // without it.
    if (record)
      await this.#needs.storage
        .setItem(cacheKey, JSON.stringify(WeatherNow.toJson(record)))
        .catch(() => undefined);
    return record ?? held;
  }

  async #loadCache() {
    return WeatherNow.fromJson(read.json(await this.#needs.storage.getItem(cacheKey)));
  }

  async #fetch(): Promise<WeatherNow> {
    const { position, hosts } = this.#needs;
    // Without a service there is no reason to ask people for their position.
    if (!hosts.forecastUrl) throw new Error("No weather service is set");
    // The IP lookup runs only if the position is refused or fails. If it fails too, the whole
    // fetch does.
    const { latitude, longitude } = await position().catch(() => this.#ipLocation());
    const place = `latitude=${latitude}&longitude=${longitude}`;
    const { current } = await this.#get(
      `${hosts.forecastUrl}/v1/forecast?${place}&current=${wanted}&wind_speed_unit=kmh&timezone=auto`,
      12_000,
    );
    if (!isObject(current)) throw new TypeError("The forecast holds no current weather");
    // The dust is an extra: if its request fails, pm25 is undefined and the forecast still counts.
    // fromForecast passes no time, so fetchedAt becomes the present, from which the 30 minutes
    // run.
    return { ...WeatherNow.fromForecast(current), pm25: await this.#fetchPm25(place).catch(() => undefined) };
  }

  async #fetchPm25(place: string) {
    const reply = await this.#get(
      `${this.#needs.hosts.airQualityUrl}/v1/air-quality?${place}&current=pm2_5`,
      8000,
    );
    return read.decimal(read.object(reply["current"])["pm2_5"]);
  }

  async #ipLocation(): Promise<Place> {
    const { latitude, longitude } = await this.#get(`${this.#needs.hosts.ipLocationUrl}/json/`, 10_000);
    // Without this check a reply lacking a place would put "latitude=undefined" into the next
    // addresses.
    if (typeof latitude !== "number" || typeof longitude !== "number")
      throw new TypeError("No place is known");
    return { latitude, longitude };
  }

  async #get(url: string, limit: number) {
    // `limit` covers only the wait for the response, and the body then has its own: a forecast has
    // 12 seconds to answer and another 30 to arrive in full.
    const reply = await inTime(this.#needs.fetch(url), limit);
    if (reply.status !== 200) throw new Error(`The weather service answered ${reply.status}`);
    // Without this limit, a reply that never ends would block all later fetches.
    return read.object(await inTime(reply.json(), 30_000));
  }
}
