import { isObject } from "@kestrin/client";
import * as read from "@/utils/read";

const counts = ["output_num", "input_num", "sensor_num", "adc_num", "dac_num", "addon_num"] as const;
const abilities = [
  "ifttt_enable",
  "rs485_enable",
  "lan_enable",
  "lte_enable",
  "ir_enable",
  "rf_enable",
  "homekit",
  "matter",
  "matter_gw",
  "zigbee",
  "wled",
  "lora",
  "water",
  "energy",
  "vehicle",
  "fleet",
  "gps",
] as const;

/** How outputs are addressed. Channels count from 1; the device may count from another number. */
type IoMap = Readonly<ReturnType<typeof readIoMap>>;

/**
 * @public What a device reports about its abilities, in its attribute `device_info`. A missing field means unknown,
 * not "no".
 */
export type DeviceCapabilities = { readonly [Count in (typeof counts)[number]]?: number } & {
  readonly [Ability in (typeof abilities)[number]]?: boolean;
} & { readonly firmware?: string; readonly serial?: string; readonly io_map: IoMap };

const readAbility = (value: unknown) =>
  value === undefined || value === null
    ? undefined
    : value === true || (typeof value === "number" && value > 0);

const readIoMap = (value: unknown) => {
  const { out_rpc, out_base, out_key } = isObject(value) ? value : {};
  return {
    /** The command that sets an output. */
    out_rpc: read.trimmed(out_rpc) ?? "setOutput",
    /** The device's own number of channel 1. */
    out_base: read.whole(out_base) ?? 1,
    /** Before the channel's number in the key that reports it. */
    out_key: read.trimmed(out_key) ?? "do",
  };
};

const known = (
  names: readonly string[],
  reader: (value: unknown) => unknown,
  info: Record<string, unknown>,
) =>
  Object.fromEntries(
    names.map((name) => [name, reader(info[name])]).filter(([, value]) => value !== undefined),
  );

/** @public */
export const DeviceCapabilities = {
  /** For devices that say nothing. */
  standard: { io_map: readIoMap(undefined) } as DeviceCapabilities,

  /** From an object or the text of one; undefined when it is neither. */
  tryParse(this: void, value: unknown): DeviceCapabilities | undefined {
    const info = read.json(value);
    if (!isObject(info)) return undefined;
    return {
      ...known(counts, read.integer, info),
      ...known(abilities, readAbility, info),
      ...known(["firmware", "serial"], read.trimmed, info),
      io_map: readIoMap(info["io_map"]),
    };
  },

  /** A light strip without outputs: switching it means switching the light. */
  isLight: ({ wled, output_num }: DeviceCapabilities) => wled === true && output_num === 0,

  /** The key that reports a channel. */
  outputKey: ({ io_map }: DeviceCapabilities, channel: number) => `${io_map.out_key}${channel}`,
};
