import { getPosition, getTimes } from "suncalc";
import { bodyOf, type Simulator } from "../../area";
import { createHook } from "../../hook";
import type { JsonRecord } from "../../json";
import { DAY, drift, HOUR, MINUTE, round, wave } from "../device/signals";
import { numberOf } from "./automation";

/** The next sunrise or sunset, moved by its offset. Near the poles it may be months away. */
export function nextSunEvent(after: number, { event, offsetMin, lat, lng }: JsonRecord) {
  for (let day = -1; day <= 366; day++) {
    const times = getTimes(new Date(after + day * DAY), numberOf(lat), numberOf(lng));
    const moment = (event === "sunrise" ? times.sunrise : times.sunset)?.getTime() ?? NaN;
    const due = Math.floor(moment / MINUTE + numberOf(offsetMin)) * MINUTE;
    if (due > after) return due;
  }
  return undefined;
}

export type Weather = ReturnType<typeof createWeather>;

/** Warm afternoons, cool nights and a shower now and then, anywhere on earth. */
export function createWeather({ clock, controls }: Simulator) {
  const pinned = new Map<string, number>();
  const changes = createHook<void>();

  const natural = (key: string, lat: number, lng: number, now: number) => {
    const seed = Math.round(lat) * 360 + Math.round(lng);
    const peakHour = 15 - lng / 15;
    const warmth = 34 - Math.abs(lat) / 3;
    switch (key) {
      case "temperature_2m":
        return wave(seed, { low: warmth - 11, high: warmth, peakHour, noise: 3, span: DAY }).at(now);
      case "relative_humidity_2m":
        return wave(seed + 1, { low: 82, high: 48, peakHour, noise: 10, span: DAY, decimals: 0 }).at(now);
      case "precipitation":
        return round(Math.max(0, 12 * (drift(seed + 2, 5 * HOUR)(now) - 0.6)), 1);
      case "wind_speed_10m":
        return wave(seed + 3, { low: 8, high: 18, peakHour, noise: 7, span: 3 * HOUR }).at(now);
      case "is_day":
        return Number(getPosition(new Date(now), lat, lng).altitude > 0);
      default:
        return undefined;
    }
  };

  /** Sets the weather everywhere from now on; without a value it changes naturally again. */
  const set = (key: string, value?: number) => {
    if (value === undefined) pinned.delete(key);
    else pinned.set(key, value);
    changes.tell();
  };

  // `{precipitation: 4}`: the weather from now on; null lets it change naturally again.
  controls.post("/weather", async (request) => {
    for (const [key, value] of Object.entries(await bodyOf(request)))
      set(key, typeof value === "number" ? value : undefined);
    return request.json({});
  });

  return {
    at: (key: string, lat: number, lng: number) => pinned.get(key) ?? natural(key, lat, lng, clock.now()),
    set,
    onSet: changes.on,
  };
}
