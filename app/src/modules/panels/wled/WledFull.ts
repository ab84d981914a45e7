import type { JsonObject } from "@kestrin/client";
import type { Rgb } from "@/utils/lightColor";
import * as read from "@/utils/read";
import { clamp } from "@/utils/round";
import { text } from "../rpc/readers";

/** All about one light, as the panel relays it from the light's firmware. */
export type WledFull = ReturnType<typeof wledFullFrom>;
/** A run of LEDs with a colour and an effect of its own. `stop` is one past its last LED. */
export type WledSegment = ReturnType<typeof readSegment>;
export type WledPreset = WledFull["presets"][number];

/** Timed dimming to a brightness. */
export type WledNightlight = Readonly<ReturnType<typeof readNightlight>>;

export const white: Rgb = { r: 255, g: 255, b: 255 };

export const rgbFrom = (slot: readonly unknown[]): Rgb => {
  const channel = (at: number) => clamp(read.whole(slot[at]) ?? 0, 0, 255);
  return slot.length < 3 ? white : { r: channel(0), g: channel(1), b: channel(2) };
};

export const hexOf = ({ r, g, b }: Rgb) => `#${((r << 16) | (g << 8) | b).toString(16).padStart(6, "0")}`;

const readSegment = (json: JsonObject) => {
  const slot = read.list(read.list(json["col"]).find(Array.isArray));
  return {
    id: read.whole(json["id"]) ?? 0,
    start: read.whole(json["start"]) ?? 0,
    stop: read.whole(json["stop"]) ?? 0,
    name: text(json["n"]),
    primary: rgbFrom(slot),
    white: read.whole(slot[3]) ?? 0,
    cct: read.whole(json["cct"]),
    effect: read.whole(json["fx"]) ?? 0,
    speed: read.whole(json["sx"]) ?? 128,
    intensity: read.whole(json["ix"]) ?? 128,
    palette: read.whole(json["pal"]) ?? 0,
  };
};

const readNightlight = (json: JsonObject) => ({
  on: json["on"] === true,
  /** In minutes. */
  duration: read.whole(json["dur"]) ?? 60,
  /** 0 instant, 1 fade, 2 colour fade, 3 sunrise. */
  mode: read.whole(json["mode"]) ?? 1,
  targetBrightness: read.whole(json["tbri"]) ?? 0,
});

export const wledFullFrom = (reply: unknown) => {
  const json = read.object(reply);
  const [state, info] = [read.object(json["state"]), read.object(json["info"])];
  const leds = read.object(info["leds"]);
  const capabilities = read.whole(leds["lc"]) ?? 1;
  return {
    on: state["on"] === true,
    brightness: read.whole(state["bri"]) ?? 128,
    activePreset: read.whole(state["ps"]) ?? -1,
    mainSegment: read.whole(state["mainseg"]) ?? 0,
    nightlight: readNightlight(read.object(state["nl"])),
    segments: read.records(state["seg"], readSegment),
    version: text(info["ver"]),
    ledCount: read.whole(leds["count"]) ?? 0,
    powerMa: read.whole(leds["pwr"]) ?? 0,
    maxPowerMa: read.whole(leds["maxpwr"]) ?? 0,
    hasWhite: (capabilities & 2) !== 0,
    hasCct: (capabilities & 4) !== 0,
    wifiSignal: read.whole(read.object(info["wifi"])["signal"]),
    effects: read.list(json["effects"]).map(text),
    palettes: read.list(json["palettes"]).map(text),
    presets: read
      .records(json["presets"], ({ id, name }) => ({ id: read.whole(id) ?? 0, name: text(name) }))
      .toSorted((a, b) => a.id - b.id),
  };
};

export const segmentOf = ({ segments }: WledFull, id: number): WledSegment | undefined =>
  segments.find((segment) => segment.id === id) ?? segments[0];

export const freePreset = ({ presets }: WledFull): number | undefined => {
  const taken = new Set(presets.map(({ id }) => id));
  return Array.from({ length: 250 }, (_, at) => at + 1).find((id) => !taken.has(id));
};

/** The effects or palettes that can be chosen, each under the number that the light knows it by. */
export const offered = (names: readonly string[]) =>
  names
    .map((name, number) => ({ id: String(number), name }))
    .filter(({ name }) => name !== "-" && name !== "RSVD");

/** A command in the format of the light's firmware. */
export interface WledState extends JsonObject {
  readonly seg?: readonly { readonly id: number; readonly [name: string]: unknown }[];
}

/**
 * The part that a command changes: a later command to the same part replaces the earlier one. Brightness and presets
 * also turn the light on.
 */
export const partOf = ({ seg: [segment] = [], nl }: WledState): string =>
  segment ? `segment ${segment.id} ${Object.keys(segment).join()}` : nl ? "nightlight" : "on";

/** The light's expected reply after a change. */
export const withState = (reply: JsonObject, { seg = [], ...whole }: WledState): JsonObject => {
  const state = read.object(reply["state"]);
  const segments = read.objects(state["seg"]);
  const changed = segments.map((one) => ({ ...one, ...seg.find(({ id }) => id === one["id"]) }));
  return { ...reply, state: { ...state, ...whole, seg: changed } };
};

export const wledSeg = (id: number, patch: JsonObject): WledState => ({ seg: [{ ...patch, id }] });

export const wledColor = (id: number, { r, g, b }: Rgb, whiteLevel?: number) =>
  wledSeg(id, { col: [whiteLevel === undefined ? [r, g, b] : [r, g, b, whiteLevel]] });

export const wledNightlight = ({ on, duration, mode, targetBrightness }: WledNightlight) => ({
  nl: { on, dur: clamp(duration, 1, 255), mode: clamp(mode, 0, 3), tbri: clamp(targetBrightness, 0, 255) },
});
