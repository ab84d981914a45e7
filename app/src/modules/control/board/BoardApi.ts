import { isObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { clamp } from "@/utils/round";
import type { DeviceLink } from "./DeviceLink";

export type Rpc = Pick<DeviceLink, "rpc">;

export type Kind = "output" | "input" | "adc" | "counter" | "flag" | "dac";

/** How many channels of each kind a board has. */
export type Counts = Readonly<Record<Kind, number>>;

/** A number or its text, to the nearest whole one. */
export const rounded = (value: unknown): number | undefined => {
  const number = read.numeric(value);
  return number === undefined ? undefined : Math.round(number);
};

/** 1 for on, 0 for off. */
const position = (value: unknown) => {
  const on = read.onOff(value);
  return on === undefined ? undefined : Number(on);
};

const percent = (value: unknown) => {
  const number = rounded(value);
  return number === undefined ? undefined : clamp(number, 0, 100);
};

/** Each channel costs a tile and a call, so a garbled count must not be taken at its word. */
const mostOfAKind = 256;

const readOneByOne = {
  adc: ["getAdc", read.numeric],
  counter: ["getCounter", rounded],
  flag: ["getFlag", position],
  dac: ["getDac", percent],
} as const;

/** 1, 2, … */
export const channelsUpTo = (count: number): number[] => Array.from({ length: count }, (_, at) => at + 1);

/** Channels count from 1. A value that can't be read is undefined. */
export const BoardApi = {
  async counts(link: Rpc): Promise<Counts> {
    const reply = await link.rpc("devConfig", { action: "get" });
    if (!isObject(reply)) throw new Error("The reply describes no board");
    const count = (key: string) => clamp(rounded(reply[key]) ?? 0, 0, mostOfAKind);
    return {
      output: count("num_outputs"),
      input: count("num_inputs"),
      adc: count("num_adc"),
      counter: count("num_counters"),
      flag: count("num_vflags"),
      dac: count("num_dac"),
    };
  },

  /** By channel. `base` is the device's own number of channel 1. */
  async positions(link: Rpc, method: "getAllOutputs" | "getAllInputs", base = 1) {
    const values = read.objects(read.object(await link.rpc(method))["values"]);
    return new Map(values.map(({ id, value }) => [(rounded(id) ?? NaN) - base + 1, position(value)]));
  },

  async value(link: Rpc, kind: keyof typeof readOneByOne, channel: number) {
    const [method, reader] = readOneByOne[kind];
    return reader(await link.rpc(`${method}${channel}`));
  },

  async autoOta(link: Rpc) {
    return position(read.object(await link.rpc("getStatus"))["auto_ota"]);
  },
};
