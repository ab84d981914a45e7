import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

/** @public An output, an input, a level, a flag, a scene or a light. */
export interface LanChannel {
  /** Counted from 0. */
  readonly i: number;
  /** Its name. */
  readonly n: string;
  /** Its value. */
  readonly v: number;
}

/** @public What a sensor or a meter measures. */
export type LanReading = Readonly<ReturnType<typeof readReading>>;

/** @public What a device tells of itself in its own network. */
export interface LanState {
  readonly name: string;
  readonly fw: string;
  readonly out: readonly LanChannel[];
  readonly in: readonly LanChannel[];
  readonly dac: readonly LanChannel[];
  readonly flags: readonly LanChannel[];
  readonly scenes: readonly LanChannel[];
  readonly wled: readonly LanChannel[];
  readonly readings: readonly LanReading[];
}

const placeOf = (json: JsonObject) => read.whole(json["i"]) ?? read.whole(json["id"]) ?? 0;

const nameOf = (json: JsonObject, word: string) => read.trimmed(json["n"]) ?? `${word} ${placeOf(json) + 1}`;

const readChannels = (list: unknown, word: string): LanChannel[] =>
  read.records(list, (json) => ({
    i: placeOf(json),
    n: nameOf(json, word),
    v: read.decimal(json["v"]) ?? 0,
  }));

/** The unit of each member that is shown. */
type Units = Readonly<Record<string, string>>;

const climate = { t: "°C", h: "%" };
const unitsOfSensor: Readonly<Record<number, Units>> = {
  1: { t: "°C" },
  2: climate,
  3: climate,
  4: climate,
  5: { t: "mm" },
  6: { t: "mm" },
  7: { t: "rpm" },
};

const readReading = (json: JsonObject, word: string, units: Units) => ({
  name: nameOf(json, word),
  values: Object.entries(units).map(([member, unit]) => ({ value: read.numeric(json[member]) ?? 0, unit })),
});

const readSensor = (json: JsonObject) =>
  readReading(json, "Sensor", unitsOfSensor[read.numeric(json["type"]) ?? 0] ?? { t: "" });

const readMeter = (json: JsonObject) => readReading(json, "Meter", { p: "W", v: "V", e: "kWh" });

/** @public */
export const LanState = {
  fromJson(reply: unknown): LanState {
    const json = read.object(reply);
    return {
      name: read.asText(json["name"]) ?? "",
      fw: read.asText(json["fw"]) ?? "",
      out: readChannels(json["out"], "Output"),
      in: readChannels(json["in"], "Input"),
      dac: readChannels(json["dac"], "Level"),
      flags: readChannels(json["flags"], "Flag"),
      scenes: readChannels(json["scenes"], "Scene"),
      wled: readChannels(json["wled"], "Light"),
      readings: [...read.records(json["sensors"], readSensor), ...read.records(json["energy"], readMeter)],
    };
  },
};
