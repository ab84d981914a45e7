import { isObject, type JsonObject } from "@kestrin/client";
import { isoDay, isoTime } from "@/utils/format";
import * as read from "@/utils/read";

export interface WeatherNow {
  readonly tempC: number;
  readonly feelsC: number;
  readonly humidity: number;
  readonly windKph: number;
  /** The WMO weather code. */
  readonly code: number;
  readonly isDay: boolean;
  readonly fetchedAt: number;
  /** Fine dust, in micrograms per cubic metre. */
  readonly pm25: number | undefined;
}

/** A missing value counts as 0. Any other value than a number makes the record invalid. */
const number = (value: unknown) => {
  const found = read.decimal(value ?? 0);
  if (found === undefined) throw new TypeError("The weather holds something that is not a number");
  return found;
};

export const WeatherNow = {
  /** Throws if it can't be read. */
  fromJson(json: unknown): WeatherNow {
    if (!isObject(json)) throw new TypeError("The weather is not an object");
    const fetchedAt = Date.parse(read.asText(json["fetchedAt"]) ?? "");
    return {
      tempC: number(json["tempC"]),
      feelsC: number(json["feelsC"]),
      humidity: Math.trunc(number(json["humidity"])),
      windKph: number(json["windKph"]),
      code: Math.trunc(number(json["code"])),
      isDay: json["isDay"] === true,
      fetchedAt: Number.isNaN(fetchedAt) ? Date.now() : fetchedAt,
      pm25: json["pm25"] == null ? undefined : number(json["pm25"]),
    };
  },

  /** From the `current` of a forecast. */
  fromForecast: (current: JsonObject): WeatherNow =>
    WeatherNow.fromJson({
      tempC: current["temperature_2m"],
      feelsC: current["apparent_temperature"],
      humidity: current["relative_humidity_2m"],
      windKph: current["wind_speed_10m"],
      code: current["weather_code"],
      isDay: current["is_day"] !== 0,
    }),

  toJson({ fetchedAt, ...rest }: WeatherNow) {
    const fraction = String(fetchedAt % 1000).padStart(3, "0");
    return { ...rest, fetchedAt: `${isoDay(fetchedAt)}T${isoTime(fetchedAt)}.${fraction}000` };
  },
};
