import { S } from "@/generated/S";
import { lightColorOf, rgbOf, type LightColor } from "@/utils/lightColor";
import * as read from "@/utils/read";
import { isDeviceNo, when } from "@/utils/services/failure/failureOf";
import { rounded, type Rpc } from "../board/BoardApi";

/** A WLED light behind a controller, or one of its presets. */
export interface Named {
  readonly id: number;
  readonly name: string;
}

/** Levels run from 0 to 255. */
export interface LightState {
  readonly on: boolean;
  readonly color: LightColor;
  readonly bri: number;
  /** White, from warm to cool. */
  readonly cct: number;
  /** Indexes in the light's lists of effects and palettes. */
  readonly fx: number;
  readonly pal: number;
  /** The effect's speed and intensity. */
  readonly sx: number;
  readonly ix: number;
  /** Minutes of the sleep timer; 0 for none. */
  readonly nl: number;
  /** A preset: sent, never read. */
  readonly ps: number;
}

/** A light says -1 of what it doesn't have. */
const level = (value: unknown) => ((read.decimal(value) ?? -1) >= 0 ? read.whole(value) : undefined);

const readColor = (...channels: unknown[]) => {
  const [r, g, b] = channels.map(level);
  if (r === undefined || g === undefined || b === undefined) return undefined;
  return lightColorOf({ r: r % 256, g: g % 256, b: b % 256 });
};

/** Older firmware refuses requests that it doesn't know. */
const told = async (reply: Promise<unknown>) => read.object(await reply.catch(when(isDeviceNo, {})));
const listOf = async (reply: Promise<unknown>, key: string) => read.list((await told(reply))[key]);

export const LightApi = {
  async list(link: Rpc): Promise<Named[]> {
    return read.records(await listOf(link.rpc("getWled"), "wled"), (light) => {
      const id = rounded(light["id"]) ?? 0;
      return { id, name: read.trimmed(read.asText(light["name"])) ?? S.ctLight(id) };
    });
  },

  /** Only what the light has told. */
  async state(link: Rpc, id: number): Promise<Partial<LightState>> {
    const reply = await told(link.rpc("getWledState", { id }));
    const levels = ["bri", "cct", "fx", "pal", "sx", "ix"].map((key) => [key, level(reply[key])]);
    const fields = [
      ["on", read.onOff(reply["on"])],
      ["color", readColor(reply["r"], reply["g"], reply["b"])],
      ["nl", level(reply["nl"]) ?? 0],
      ...levels,
    ];
    return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
  },

  set(link: Rpc, id: number, change: Partial<LightState>) {
    const { on, color, ...levels } = lighting(change);
    const switching = on === undefined ? {} : { on: Number(on) };
    return link.rpc("setWled", { id, ...switching, ...(color && rgbOf(color)), ...levels }, true);
  },

  async presets(link: Rpc, id: number): Promise<Named[]> {
    return read.records(await listOf(link.rpc("getWledPresets", { id }), "presets"), (preset) => {
      const number = read.whole(preset["id"]) ?? 0;
      return number < 1
        ? undefined
        : { id: number, name: read.asText(preset["name"]) ?? S.ctPresetN(number) };
    });
  },

  /** Of its effects or its palettes. */
  async names(link: Rpc, id: number, what: "eff" | "pal"): Promise<string[]> {
    return (await listOf(link.rpc("getWledEffects", { id, what }), "names")).map(String);
  },
};

/** A new colour or effect also switches the light on. A sleep timer doesn't. */
export const lighting = (change: Partial<LightState>): Partial<LightState> =>
  "nl" in change ? change : { on: true, ...change };

/** The brightness goes along where it is known: one that was made up would change the light. */
export const switched = (on: boolean, { bri }: Partial<LightState>): Partial<LightState> =>
  bri === undefined ? { on } : { on, bri };
